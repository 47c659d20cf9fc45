import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  {
    title: 'An article with a picture, a frame and links',
    route: 'ArticleDetailsScreen',
    params: { articleId: 'label-milk' },
  },
  {
    title: 'An article with a video',
    route: 'ArticleDetailsScreen',
    params: { articleId: 'start-pumping' },
  },
  { title: 'Search of the articles', route: 'SearchArticles' },
  { title: 'Favourite articles', route: 'FavouriteArticles' },
  { title: 'Problem solver', route: 'ProblemSolver' },
  { title: 'Articles after a difficult session', route: 'BadSessionArticles' },
  { title: 'The two questionnaires', route: 'TestsScreen' },
  { title: 'Confidence questionnaire', route: 'BreastfeedingConfidenceScreen' },
  {
    title: 'Result of the last confidence questionnaire',
    route: 'BreastfeedingConfidenceSuccess',
    params: { questionnaireId: 'confidence' },
  },
  { title: 'Personalisation questionnaire', route: 'ContentPersonalizationScreen' },
  { title: 'End of the personalisation', route: 'ContentPersonalizationSuccess' },
]
