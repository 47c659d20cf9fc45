/** Articles, the promotional banner and the two questionnaires. */
import { HomeActions } from '#/state/home'
import { isAccepted } from '#/state/requests'

import { endpoints } from '../server/endpoints'

import { type HandlerTable, itself, request } from './handler'

export const contentHandlers = {
  GET_ARTICLES: request(endpoints.getArticles, itself, {
    // The feed has to know whether a page begins its list. One without `_meta` is also the last.
    success: ({ items, _meta }, { page, perPage }) =>
      HomeActions.getArticlesSuccess({
        items,
        _meta: _meta ?? { currentPage: page, pageCount: page, perPage, totalCount: 0 },
      }),
    failure: () => HomeActions.getArticlesFailure(),
  }),

  GET_ARTICLE_DETAIL: request(endpoints.getArticleDetail, itself, {
    success: (article) => HomeActions.getArticleDetailSuccess(article),
    failure: () => HomeActions.getArticleDetailFailure(),
  }),

  MARK_FAVORITE_ARTICLE: request(endpoints.markFavoriteArticle, itself, {
    accepts: (said) => said?.errorMessages?.length === 0,
    success: (reply) => HomeActions.markFavoriteArticleSuccess(reply),
    failure: () => HomeActions.markFavoriteArticleFailure(),
  }),

  GET_FAVOURITE_ARTICLES: request(endpoints.getFavouriteArticles, itself, {
    success: (page) => HomeActions.favoriteArticlesSuccess(page),
    failure: () => HomeActions.favoriteArticlesFailure(),
  }),

  PROBLEM_SOLVER: request(endpoints.problemSolver, itself, {
    success: (page) => HomeActions.problemSolverSuccess(page),
    failure: () => HomeActions.problemSolverFailure(),
  }),

  BAD_SESSION_ARTICLES: request(endpoints.badSessionArticles, itself, {
    success: (page) => HomeActions.badSessionArticlesSuccess(page),
    failure: () => HomeActions.badSessionArticlesFailure(),
  }),

  GET_PROMO_BANNER_API: request(endpoints.getPromoBannerApi, itself, {
    success: (banner) => HomeActions.getPromoBannerApiSuccess(banner),
    failure: () => HomeActions.getPromoBannerApiFailure(),
  }),

  GET_BREASTFEEDING_CONFIDENCE_API: request(endpoints.getBreastfeedingConfidenceApi, itself, {
    success: (questionnaire) => HomeActions.getBreastfeedingConfidenceApiSuccess(questionnaire),
    failure: () => HomeActions.getBreastfeedingConfidenceApiFailure(),
  }),

  BREASTFEEDING_CONFIDENCE_API: request(
    endpoints.breastfeedingConfidenceApi,
    ({ locale, trackingData }) => ({ locale, answer: trackingData }),
    {
      accepts: isAccepted,
      success: (reply) => HomeActions.breastfeedingConfidenceApiSuccess(reply),
      failure: () => HomeActions.breastfeedingConfidenceApiFailure(),
    },
  ),

  BCA_QUESTIONNAIRES: request(
    endpoints.bcaQuestionnaires,
    ({ locale, questionId }) => ({ locale, questionnaireId: questionId }),
    {
      success: (result) => HomeActions.bcaQuestionnairesSuccess(result),
      failure: () => HomeActions.bcaQuestionnairesFailure(),
    },
  ),

  GET_CONTENT_PERSONALIZATION_API: request(endpoints.getContentPersonalizationApi, itself, {
    success: (questionnaire) => HomeActions.getContentPersonalizationApiSuccess(questionnaire),
    failure: () => HomeActions.getContentPersonalizationApiFailure(),
  }),

  CONTENT_PERSONALIZATION_API: request(
    endpoints.contentPersonalizationApi,
    ({ locale, trackingData }) => ({ locale, answer: trackingData }),
    {
      accepts: isAccepted,
      success: (reply) => HomeActions.contentPersonalizationApiSuccess(reply),
      failure: () => HomeActions.contentPersonalizationApiFailure(),
    },
  ),
} satisfies HandlerTable
