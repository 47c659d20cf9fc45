/** Babies, the baby in view, the articles and questionnaires of the dashboard and the content screens. */
import {
  type ArticleDetail,
  type ArticleId,
  type ArticleSummary,
  type BabiesReply,
  type BcaResult,
  type ListPage,
  type PromoBannerReply,
  type Questionnaire,
  type QuestionnaireAnswer,
  type ResponseBody,
} from '#/services/server/records'
import { type AddBaby, type Timeline } from '#/storage/records'

import { noArguments, takes } from '../slice'
import { type ErrorAnswer } from '../requests'

type ArticlePage = ListPage<ArticleSummary>

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
const articlePage = takes<{ response?: ArticlePage }>()('response')
const pageRequest = takes<{ locale: string; page?: number; perPage?: number }>()(
  'locale',
  'page',
  'perPage',
)
const articleRequest = takes<{ locale: string; articleId: ArticleId }>()('locale', 'articleId')
const localeRequest = takes<{ locale: string }>()('locale')
const answerRequest = takes<{ locale: string; trackingData: QuestionnaireAnswer }>()(
  'locale',
  'trackingData',
)

export const contentActions = {
  getMyBabies: noArguments,
  getMyBabiesSuccess: takes<{ babies?: BabiesReply }>()('babies'),
  getMyBabiesFailure: noArguments,

  getTimeSlices: noArguments,
  getTimeSlicesSuccess: takes<{ timeSlices: Timeline[]; babies?: AddBaby[] | null }>()(
    'timeSlices',
    'babies',
  ),
  getTimeSlicesFailure: noArguments,

  getArticles: takes<{ locale: string; articleId: ArticleId; page: number; perPage: number }>()(
    'locale',
    'articleId',
    'page',
    'perPage',
  ),
  getArticlesSuccess: articlePage,
  getArticlesFailure: noArguments,

  getArticleDetail: articleRequest,
  getArticleDetailSuccess: takes<{ response?: ArticleDetail }>()('response'),
  getArticleDetailFailure: noArguments,

  markFavoriteArticle: articleRequest,
  markFavoriteArticleSuccess: takes<{ response?: ResponseBody }>()('response'),
  markFavoriteArticleFailure: noArguments,

  getFavouriteArticles: pageRequest,
  favoriteArticlesSuccess: articlePage,
  favoriteArticlesFailure: noArguments,

  problemSolver: pageRequest,
  problemSolverSuccess: articlePage,
  problemSolverFailure: noArguments,

  badSessionArticles: pageRequest,
  badSessionArticlesSuccess: articlePage,
  badSessionArticlesFailure: noArguments,

  getPromoBannerApi: localeRequest,
  getPromoBannerApiSuccess: takes<{ response?: PromoBannerReply }>()('response'),
  getPromoBannerApiFailure: noArguments,

  getBreastfeedingConfidenceApi: localeRequest,
  getBreastfeedingConfidenceApiSuccess: takes<{ getBcaResponse?: Questionnaire }>()(
    'getBcaResponse',
  ),
  getBreastfeedingConfidenceApiFailure: failure,

  breastfeedingConfidenceApi: answerRequest,
  breastfeedingConfidenceApiSuccess: takes<{ bcaResponse?: ResponseBody }>()('bcaResponse'),
  breastfeedingConfidenceApiFailure: failure,

  bcaQuestionnaires: takes<{ locale: string; questionId: ArticleId }>()('locale', 'questionId'),
  bcaQuestionnairesSuccess: takes<{ bcaQuestionnairesResponse?: BcaResult }>()(
    'bcaQuestionnairesResponse',
  ),
  bcaQuestionnairesFailure: failure,

  getContentPersonalizationApi: localeRequest,
  getContentPersonalizationApiSuccess: takes<{ getCPResponse?: Questionnaire }>()('getCPResponse'),
  getContentPersonalizationApiFailure: failure,

  contentPersonalizationApi: answerRequest,
  contentPersonalizationApiSuccess: takes<{ cPResponse?: ResponseBody }>()('cPResponse'),
  contentPersonalizationApiFailure: failure,

  setSelectedBaby: takes<{ baby: AddBaby }>()('baby'),
  switchBabyAction: takes<{ isBabySwitching: boolean }>()('isBabySwitching'),
  shopSelected: takes<{ isShopSelected: boolean }>()('isShopSelected'),
  logOut: noArguments,
}
