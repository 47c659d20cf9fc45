/** Articles, the journey's time slices, questionnaires, banners and notes: all that is there to read. */
import type {
  ArticleDetail,
  ArticleSummary,
  BcaResult,
  PromoBannerReply,
  QuestionnaireAnswer,
  TimeSlicesReply,
} from '#/state/serverRecords'

import { keepSubmission } from '../accounts'
import { interfaceUrls as urls } from '../config'
import { babiesFor } from '../family'
import { done, page } from '../replies'
import { type Call, Content, type OpenRoutes, Refusal, type Routes } from '../router'
import { samplePicture } from '../samples/samplePicture'
import { parse, shape } from '../shapes'
import { escapeHtml, htmlPage } from '../signInPage'
import { day } from '../times'
import { articleBody } from './articleBody'
import { type Article, articles, type Language, languages, type Stage } from './articles'
import {
  articlesForQuestion,
  confidenceQuestionnaire,
  interestsQuestionnaire,
  isLowAnswer,
} from './questionnaires'
import { releaseNotesFor } from './releaseNotes'
import { tutorialOf, videoRoutes } from './tutorials'

/**
 * Describes a stored submission for the confidence result further down, which takes nothing but
 * `answers` from it.
 */
const isAnswer = shape<QuestionnaireAnswer>({
  questionnaireId: 'string',
  answerDuration: 'number',
  answers: 'object',
  properties: 'object',
  tags: 'object',
})

/** "de_CH" is German; a language without texts gets the English ones. */
function languageOf(locale: string): Language {
  // Compares by prefix and minds the case, so "de" and "de_CH" match but "DE" ends in English.
  return languages.find((language) => locale.startsWith(language)) ?? 'en'
}

/**
 * Needs no more of the call than its origin, which has to end in a slash because "api/" is joined
 * straight on to it. The cover link leads to the picture route at the end.
 */
function summary({ origin }: Pick<Call, 'origin'>, locale: string, article: Article) {
  const { title, abstract } = article.texts[languageOf(locale)]
  const cover = `${origin}api/pictures/article/${article.id}`
  return { id: article.id, title, cover, abstract }
}

/**
 * Picks three fields by name so that the abstract stays out of the lists; `chosen` is handed on in
 * its own order.
 */
function list(call: Call, locale: string, chosen: Article[]) {
  const summaries = chosen.map((article): ArticleSummary => {
    const { id, title, cover } = summary(call, locale, article)
    return { id, title, cover }
  })
  return page(summaries, call.query)
}

/**
 * One key for each pair of account and article, such as "nora sore". Marking, unmarking and
 * looking up must all build it here, or they would miss each other's records.
 */
const favouriteId = ({ account }: Call, articleId: string) => `${account.id} ${articleId}`

/**
 * Throws instead of returning undefined, so callers can use the result at once. A banner that
 * names an unknown article would therefore fail the whole banner request.
 */
function article(articleId: string): Article {
  const found = articles.find(({ id }) => id === articleId)
  if (!found) throw new Refusal(404, 'There is no such article.')
  return found
}

/** Days from birth. */
const slices: { stage: Stage; from: number; to: number }[] = [
  { stage: 'expecting', from: -290, to: 0 },
  { stage: 'newborn', from: 0, to: 42 },
  { stage: 'settling', from: 42, to: 180 },
  { stage: 'exploring', from: 180, to: 730 },
]

/**
 * Handlers get the call first and then the placeholders of the address, the locale before any id,
 * stage or model.
 */
export const contentRoutes: Routes = {
  [`GET ${urls.timeSlices}`]: ({ store, account, temper }): TimeSlicesReply => {
    const babies = babiesFor(store, account)
    // `babiesFor` leaves deleted babies out, so a current baby that has been deleted gives way to
    // the first one left.
    const current = babies.find(({ id }) => id === account.mother.currentBabyClientId) ?? babies[0]
    if (!current) return { timeSlices: [] }
    const birth = Date.parse(current.birthday)
    const date = (days: number) => {
      // Counts in milliseconds: for a birth on 1 March 2024 at midnight UTC, 42 days lead to 12
      // April.
      const time = new Date(birth + days * day)
      // The bare temper changes the form and not the moment: "Fri, 12 Apr 2024 00:00:00 GMT" in
      // place of "2024-04-12T00:00:00.000Z".
      return temper.isBare ? time.toUTCString() : time.toISOString()
    }
    return {
      timeSlices: slices.map(({ stage, from, to }) => {
        // A slice ends at the very moment the next one starts, on days 0, 42 and 180, so there are
        // no gaps between them.
        const period = { startDate: date(from), endDate: date(to) }
        return { id: stage, label: stage, url: `stage/${stage}`, ...period }
      }),
    }
  },

  /** The articles of a stage, then all the others. */
  [`GET ${urls.article.replace('{id}', 'stage/{stage}')}`]: (call, locale, stage) => {
    // The stage is whatever string stood in the address. An unknown one fits no article, and the
    // reply is then simply all articles in their usual order.
    const fits = ({ stages }: Article) => stages.some((name) => name === stage)
    const others = articles.filter((other) => !fits(other))
    return list(call, locale, [...articles.filter(fits), ...others])
  },

  [`GET ${urls.article}`]: (call, locale, id): ArticleDetail => {
    // Looked up first, so that an unknown id ends in a 404 before anything is built.
    const found = article(id)
    const api = `${call.origin}api/`
    return {
      ...summary(call, locale, found),
      type: found.video ? 'video' : 'article',
      videoUrl: found.video && `${api}pages/${found.video}`,
      content: articleBody(found, api, languageOf(locale)),
      hasAddedToFav: call.store.has('favourites', favouriteId(call, id)),
    }
  },

  [`POST ${urls.article.replace('{id}', 'markAsFav/{id}')}`]: (call, _locale, id) => {
    // Going through `article` refuses an unknown id before a favourite is stored for it.
    call.store.put('favourites', { id: favouriteId(call, article(id).id) })
    return { ...done, errorMessages: [] }
  },

  [`POST ${urls.article.replace('{id}', 'unmarkAsFav/{id}')}`]: (call, _locale, id) => {
    // Unlike marking, this doesn't look the article up, so an unknown id is not refused here.
    call.store.remove('favourites', favouriteId(call, id))
    return { ...done, errorMessages: [] }
  },

  [`GET ${urls.favouriteArticles}`]: (call, locale) => {
    // Filtering the articles, not the stored favourites, gives them in the order of the article
    // table and not in that of marking.
    const isFavourite = ({ id }: Article) => call.store.has('favourites', favouriteId(call, id))
    return list(call, locale, articles.filter(isFavourite))
  },

  // Any value in `helps` is enough here; the list for a bad session below narrows it to "feeding".
  [`GET ${urls.problemSolverFull}`]: (call, locale) =>
    list(
      call,
      locale,
      articles.filter(({ helps }) => helps),
    ),

  [`GET ${urls.problemSolverBadSession}`]: (call, locale) =>
    list(
      call,
      locale,
      articles.filter(({ helps }) => helps === 'feeding'),
    ),

  [`GET ${urls.banners}`]: (call, locale): PromoBannerReply => {
    // Without a video, as for "label-milk", `videos` is an empty list and not left out.
    const banner = (id: string, video?: string) => {
      const { title, cover } = summary(call, locale, article(id))
      return { title, cover, videos: video ? [{ url: `${call.origin}api/pages/${video}` }] : [] }
    }
    return {
      articles: [
        banner('share-care', 'Caregivers'),
        banner('start-pumping', 'Pumping'),
        banner('label-milk'),
      ],
    }
  },

  [`GET ${urls.notifications}/{locale}`]: ({ account }) => releaseNotesFor(account),
  [`GET ${urls.tutorials}`]: ({ origin }, locale, model) =>
    tutorialOf(model, languageOf(locale), origin),

  [`GET ${urls.bca}`]: (_, locale) => confidenceQuestionnaire(languageOf(locale)),
  // The kind must stay the same as the first word of the key under which the result below looks
  // for the submission.
  [`POST ${urls.bcaAnswer}`]: (call) => keepSubmission(call, 'confidence'),

  /** A low answer brings the articles that go with its question. */
  [`GET ${urls.bcaSuccess}`]: (call, locale): BcaResult => {
    const submission = call.store.get('submissions', `confidence ${call.account.id}`)
    const { answers } = parse(submission?.body, isAnswer)
    const low = answers.filter(({ value }) => isLowAnswer(value))
    // Two stars for question 2, for example, bring "first-feeds" and "sore". These entries keep
    // the abstract, since they come from `summary` and not from `list`.
    const result = low.map(({ questionId, title = '' }) => ({
      question: title,
      articles: articlesForQuestion(questionId).map((id) => summary(call, locale, article(id))),
    }))
    return { hasLevel3: result.length > 0, result }
  },

  [`GET ${urls.contentPersonalization}`]: (_, locale) => interestsQuestionnaire(languageOf(locale)),
  [`POST ${urls.contentPersonalizationAnswer}`]: (call) => keepSubmission(call, 'interests'),
}

/**
 * The links built above put "api/" before these addresses, so a renamed route needs its links
 * changed too.
 */
export const openContentRoutes: OpenRoutes = {
  ...videoRoutes,
  'GET pictures/article/{id}': (_, id) => samplePicture(`article-${article(id).id}`),

  /** Stands for a page of the maker's website: shop, manuals, help. */
  'GET pages/{name}': (_, name) => {
    // The name comes from the address and lands in the markup twice, so it is escaped once, before
    // both uses.
    const title = escapeHtml(name)
    const text = 'On the phone, this page of the maker opens here.'
    return new Content(
      'text/html; charset=utf-8',
      htmlPage(title, `<h1>${title}</h1><p>${text}</p>`),
    )
  },
}
