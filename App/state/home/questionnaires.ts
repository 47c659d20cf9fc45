/** The questionnaires about breastfeeding confidence and about the content that the user wants to see. */
import {
  type ArticleId,
  type BcaResult,
  type Questionnaire,
  type QuestionnaireAnswer,
  type ResponseBody,
} from '../serverRecords'

import {
  type AnswerOrNone,
  type ErrorAnswer,
  hasItems,
  isAccepted,
  outcomeFlags,
} from '../requests'
import { handlersFor, takes } from '../slice'

/**
 * Both questionnaires are loaded by one request and answered by another, each with its own pair of
 * flags. Only the one about confidence has a fifth request, which fetches what the answers come
 * to.
 */
export interface QuestionnairesState {
  /**
   * Missing until an answer has arrived, and an empty array after one that had no questions. Check
   * for `questions` before using it.
   */
  getBcaResponse?: AnswerOrNone<Questionnaire>
  getBreastfeedingConfidenceApiSuccess?: boolean
  getBreastfeedingConfidenceApiFailure?: boolean
  breastfeedingConfidenceApiSuccess?: boolean
  breastfeedingConfidenceApiFailure?: boolean
  /** What the answers come to, once it has arrived. */
  bcaQuestionnairesSuccess?: false | BcaResult
  bcaQuestionnairesFailure?: boolean
  /**
   * Follows the same rule as `getBcaResponse`: missing at first, an empty array after an answer
   * without questions.
   */
  getCPResponse?: AnswerOrNone<Questionnaire>
  getContentPersonalizationApiSuccess?: boolean
  getContentPersonalizationApiFailure?: boolean
  contentPersonalizationApiSuccess?: boolean
  contentPersonalizationApiFailure?: boolean
}

/**
 * Shared by the failures of all five requests.
 */
const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
const localeRequest = takes<{ locale: string }>()('locale')
/**
 * Both questionnaires send their answers in the same shape, so one declaration serves the two.
 */
const answerRequest = takes<{ locale: string; trackingData: QuestionnaireAnswer }>()(
  'locale',
  'trackingData',
)

/**
 * The success of a loading request carries its questionnaire under the name of the state field
 * that keeps it. The result of the confidence questionnaire is different: it arrives as
 * `bcaQuestionnairesResponse` and is kept in `bcaQuestionnairesSuccess`.
 */
export const questionnairesActions = {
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
}

const confidence = outcomeFlags(
  'getBreastfeedingConfidenceApiSuccess',
  'getBreastfeedingConfidenceApiFailure',
)
const confidenceAnswers = outcomeFlags(
  'breastfeedingConfidenceApiSuccess',
  'breastfeedingConfidenceApiFailure',
)
/**
 * The first name is more than a flag: that field holds the result itself, which is why its handler
 * uses `answered` where the others use `ended`.
 */
const confidenceResult = outcomeFlags('bcaQuestionnairesSuccess', 'bcaQuestionnairesFailure')
const personalization = outcomeFlags(
  'getContentPersonalizationApiSuccess',
  'getContentPersonalizationApiFailure',
)
const personalizationAnswers = outcomeFlags(
  'contentPersonalizationApiSuccess',
  'contentPersonalizationApiFailure',
)

/** A questionnaire without questions is of no use to anyone. */
function withQuestions(questionnaire?: Questionnaire): Questionnaire | undefined {
  // A missing questionnaire and one without questions both come out as undefined, so the handlers
  // need a single test for either case.
  return hasItems(questionnaire?.questions) ? questionnaire : undefined
}

export const questionnairesHandlers = handlersFor<QuestionnairesState>()(questionnairesActions, {
  getBreastfeedingConfidenceApi: confidence.requested,
  // Reaching the server isn't enough for a success: the flags depend on whether there are
  // questions to show.
  getBreastfeedingConfidenceApiSuccess: (_state, action) => {
    const questionnaire = withQuestions(action.getBcaResponse)
    // The flags and the stored value follow from the same test, so they can't disagree. Without
    // questions the empty array also replaces a questionnaire from an earlier request, which would
    // otherwise stay beside a failure.
    return {
      ...confidence.ended(questionnaire !== undefined),
      getBcaResponse: questionnaire ?? [],
    }
  },
  getBreastfeedingConfidenceApiFailure: confidence.failed,

  breastfeedingConfidenceApi: confidenceAnswers.requested,
  // The server may answer and still refuse, so the body decides between success and failure. The
  // body itself isn't stored.
  breastfeedingConfidenceApiSuccess: (_state, { bcaResponse }) =>
    confidenceAnswers.ended(isAccepted(bcaResponse)),
  breastfeedingConfidenceApiFailure: confidenceAnswers.failed,

  bcaQuestionnaires: confidenceResult.requested,
  // Hands over the result rather than a yes or no, because the success field is to hold it. An
  // answer without a body passes undefined.
  bcaQuestionnairesSuccess: (_state, { bcaQuestionnairesResponse }) =>
    confidenceResult.answered(bcaQuestionnairesResponse),
  bcaQuestionnairesFailure: confidenceResult.failed,

  getContentPersonalizationApi: personalization.requested,
  // Works as for the confidence questionnaire: no questions means a failure and an empty array in
  // place of the old questionnaire.
  getContentPersonalizationApiSuccess: (_state, action) => {
    const questionnaire = withQuestions(action.getCPResponse)
    return {
      ...personalization.ended(questionnaire !== undefined),
      getCPResponse: questionnaire ?? [],
    }
  },
  getContentPersonalizationApiFailure: personalization.failed,

  contentPersonalizationApi: personalizationAnswers.requested,
  // As with the confidence answers, a refusal that arrives as a regular answer ends as a failure,
  // and the body is dropped.
  contentPersonalizationApiSuccess: (_state, { cPResponse }) =>
    personalizationAnswers.ended(isAccepted(cPResponse)),
  contentPersonalizationApiFailure: personalizationAnswers.failed,
})
