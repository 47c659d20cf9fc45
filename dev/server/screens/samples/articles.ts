/*
 * Maps article and questionnaire routes to titled samples of how to open them. The article details
 * and the result of the confidence questionnaire need an id in their params; the other routes open
 * without params. `satisfies` checks the table against RouteSamples but keeps its literal types,
 * and `Partial` lets it cover a few routes.
 */
import type { RouteSamples } from '../sample'

export const articles = {
  ArticleDetailsScreen: [
    { title: 'An article with a picture, a frame and links', params: { articleId: 'label-milk' } },
    { title: 'An article with a video', params: { articleId: 'start-pumping' } },
  ],
  SearchArticles: [{ title: 'Search of the articles' }],
  FavouriteArticles: [{ title: 'Favourite articles' }],
  ProblemSolver: [{ title: 'Problem solver' }],
  BadSessionArticles: [{ title: 'Articles after a difficult session' }],
  TestsScreen: [{ title: 'The two questionnaires' }],
  BreastfeedingConfidenceScreen: [{ title: 'Confidence questionnaire' }],
  BreastfeedingConfidenceSuccess: [
    {
      title: 'Result of the last confidence questionnaire',
      params: { questionnaireId: 'confidence' },
    },
  ],
  ContentPersonalizationScreen: [{ title: 'Personalisation questionnaire' }],
  ContentPersonalizationSuccess: [{ title: 'End of the personalisation' }],
} satisfies Partial<RouteSamples>
