/** What the user tells the maker about the app, and what the maker tells about its new version. */
import { type FeedbackRequest, type ReleaseNote, type ResponseBody } from '../serverRecords'

import { type ErrorAnswer, outcomeFlags } from '../requests'
import { handlersFor, takes } from '../slice'

export interface FeedbackState {
  /** The server's answer once the feedback has arrived there, false until then. */
  getFeedbackSuccess?: false | ResponseBody
  getFeedbackFailure?: boolean
  notificationsResponse?: ReleaseNote[]
  getNotificationsApiSuccess?: boolean
  getNotificationsApiFailure?: boolean
}

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')

export const feedbackActions = {
  addFeedback: takes<{ feedback: FeedbackRequest }>()('feedback'),
  getFeedbackSuccess: takes<{ response?: ResponseBody }>()('response'),
  getFeedbackFailure: failure,

  getNotificationsApi: takes<{ locale: string }>()('locale'),
  getNotificationsApiSuccess: takes<{ notificationsResponse?: ReleaseNote[] }>()(
    'notificationsResponse',
  ),
  getNotificationsApiFailure: failure,
}

const feedback = outcomeFlags('getFeedbackSuccess', 'getFeedbackFailure')
const releaseNotes = outcomeFlags('getNotificationsApiSuccess', 'getNotificationsApiFailure')

export const feedbackHandlers = handlersFor<FeedbackState>()(feedbackActions, {
  addFeedback: feedback.requested,
  getFeedbackSuccess: (_state, { response }) => feedback.answered(response),
  getFeedbackFailure: feedback.failed,

  getNotificationsApi: releaseNotes.requested,
  getNotificationsApiSuccess: (_state, { notificationsResponse }) => ({
    ...releaseNotes.succeeded(),
    notificationsResponse,
  }),
  getNotificationsApiFailure: releaseNotes.failed,
})
