/** Articles, the promo banner and the shop tab. */
import {
  type ArticleDetail,
  type ArticleId,
  type ArticleSummary,
  type ListPage,
  type PromoBannerItem,
  type PromoBannerReply,
  type ResponseBody,
} from '../serverRecords'

import { outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

type ArticlePage = ListPage<ArticleSummary>

/** The answer of whichever of the requests that share `response` ended last. */
type SharedAnswer = Partial<ArticlePage> & Partial<ArticleDetail> & PromoBannerReply & ResponseBody

/**
 * The success keys are of two kinds. Those of the lists and of the favourite mark hold the answer
 * itself; those of the article and the banner only say that it came, and the data is in `response`
 * or `bannerItems`.
 */
export interface ArticlesState {
  /** An article list once it has arrived; like all keys that hold an answer, false until then. */
  getArticlesSuccess?: false | Partial<ArticlePage>
  getArticlesFailure?: boolean
  /** Shared by the article list, the article, the favourite mark and the banner; the last one wins. */
  response?: SharedAnswer | null
  /**
   * Tells that the article has come. By the time it is read, `response` may hold the answer of
   * another request.
   */
  getArticleDetailSuccess?: boolean
  getArticleDetailFailure?: boolean
  markFavoriteArticleSuccess?: false | ResponseBody
  markFavoriteArticleFailure?: boolean
  /**
   * This list and the two after it live under their own keys and never touch `response`, so they
   * can load beside an open article without replacing it.
   */
  favoriteArticlesSuccess?: false | ArticlePage
  favoriteArticlesFailure?: boolean
  problemSolverSuccess?: false | ArticlePage
  problemSolverFailure?: boolean
  badSessionArticlesSuccess?: false | ArticlePage
  badSessionArticlesFailure?: boolean
  /** What the banner shows. It can't read `response`, which other requests write too. */
  bannerItems?: PromoBannerItem[]
  /**
   * These two keys are named otherwise than the banner's actions, so the handlers below must not
   * be matched to them by name.
   */
  bannerApiSuccess?: boolean
  bannerApiFailure?: boolean
  /** The shop tab was just pressed: the shop is to open at its start address. */
  isShopSelected: boolean
}

const articlePage = takes<{ response?: ArticlePage }>()('response')
const pageRequest = takes<{ locale: string; page?: number; perPage?: number }>()(
  'locale',
  'page',
  'perPage',
)
const articleRequest = takes<{ locale: string; articleId: ArticleId }>()('locale', 'articleId')

/**
 * Every request comes as three actions: the request, its success with the answer, and its failure
 * without one. `shopSelected` asks the server for nothing and stands alone.
 */
export const articlesActions = {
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

  getPromoBannerApi: takes<{ locale: string }>()('locale'),
  getPromoBannerApiSuccess: takes<{ response?: PromoBannerReply }>()('response'),
  getPromoBannerApiFailure: noArguments,

  shopSelected: takes<{ isShopSelected: boolean }>()('isShopSelected'),
}

/**
 * Each pair of keys gets its own handlers, so that one request's outcome leaves the flags of the
 * others alone. `answered` is for keys that hold the reply, `succeeded` for those that are a plain
 * yes.
 */
const list = outcomeFlags('getArticlesSuccess', 'getArticlesFailure')
const detail = outcomeFlags('getArticleDetailSuccess', 'getArticleDetailFailure')
const mark = outcomeFlags('markFavoriteArticleSuccess', 'markFavoriteArticleFailure')
const favourites = outcomeFlags('favoriteArticlesSuccess', 'favoriteArticlesFailure')
const solutions = outcomeFlags('problemSolverSuccess', 'problemSolverFailure')
const badSession = outcomeFlags('badSessionArticlesSuccess', 'badSessionArticlesFailure')
const banner = outcomeFlags('bannerApiSuccess', 'bannerApiFailure')

export const articlesHandlers = handlersFor<ArticlesState>()(articlesActions, {
  // `response` is emptied as well, or the last article or banner reply would stand there until the
  // list arrives.
  getArticles: () => ({ ...list.requested(), response: null }),
  // The page is kept twice. The copy under the list's own key remains when another request
  // overwrites `response`.
  getArticlesSuccess: (_state, { response }) => ({ ...list.answered(response), response }),
  getArticlesFailure: list.failed,

  getArticleDetail: detail.requested,
  // The request for an article doesn't empty `response`, unlike that for the list; an earlier
  // answer stays there until this one replaces it.
  getArticleDetailSuccess: (_state, { response }) => ({ ...detail.succeeded(), response }),
  getArticleDetailFailure: detail.failed,

  markFavoriteArticle: mark.requested,
  // The reply to the mark takes the place of the article or list that `response` held.
  markFavoriteArticleSuccess: (_state, { response }) => ({ ...mark.answered(response), response }),
  markFavoriteArticleFailure: mark.failed,

  getFavouriteArticles: favourites.requested,
  // Nothing goes to `response` here; the page is found under the success key alone.
  favoriteArticlesSuccess: (_state, { response }) => favourites.answered(response),
  favoriteArticlesFailure: favourites.failed,

  problemSolver: solutions.requested,
  problemSolverSuccess: (_state, { response }) => solutions.answered(response),
  problemSolverFailure: solutions.failed,

  badSessionArticles: badSession.requested,
  badSessionArticlesSuccess: (_state, { response }) => badSession.answered(response),
  badSessionArticlesFailure: badSession.failed,

  getPromoBannerApi: () => ({ ...banner.requested(), response: null }),
  // Only a reply with articles replaces the items. If three are showing and `articles` is empty or
  // absent, the three stay, though `response` holds the new reply.
  getPromoBannerApiSuccess: (_state, { response }) => ({
    ...banner.succeeded(),
    response,
    ...(response?.articles?.length ? { bannerItems: response.articles } : {}),
  }),
  // A failure does take the items away, unlike an empty reply.
  getPromoBannerApiFailure: () => ({ ...banner.failed(), bannerItems: [] }),

  // No other handler here resets the flag: once true, it stays so until the action comes with
  // false.
  shopSelected: (_state, { isShopSelected }) => ({ isShopSelected }),
})
