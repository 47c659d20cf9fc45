/** The milk store on the server, the user's feedback and the notes about a new version. */
import {
  type FeedbackRequest,
  type ListPage,
  type MilkInventoryBatch,
  type MilkInventoryUpload,
  type ReleaseNote,
  type ResponseBody,
} from '#/services/server/records'

import { type ErrorAnswer } from '../requests'
import { takes } from '../slice'

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')

export const freezerActions = {
  createBottleApi: takes<{ createBottleData: MilkInventoryBatch }>()('createBottleData'),
  createBottleApiSuccess: takes<{
    createBottleData: MilkInventoryBatch
    createBottleResponse?: ResponseBody
  }>()('createBottleData', 'createBottleResponse'),
  createBottleApiFailure: failure,

  getFreezerInventoryApi: takes<{
    page: number
    perPage: number
    startDate: string
    endDate: string
    memberId?: string
  }>()('page', 'perPage', 'startDate', 'endDate', 'memberId'),
  getFreezerInventoryApiSuccess: takes<{
    getFreezerInventoryResponse?: ListPage<MilkInventoryUpload>
  }>()('getFreezerInventoryResponse'),
  getFreezerInventoryApiFailure: failure,

  deleteFreezerInventoryApi: takes<{ id: string }>()('id'),
  deleteFreezerInventoryApiSuccess: takes<{ deleteFreezerInventoryResponse?: ResponseBody }>()(
    'deleteFreezerInventoryResponse',
  ),
  deleteFreezerInventoryApiFailure: failure,

  addFeedback: takes<{ feedback: FeedbackRequest }>()('feedback'),
  getFeedbackSuccess: takes<{ response?: ResponseBody }>()('response'),
  getFeedbackFailure: failure,

  getNotificationsApi: takes<{ locale: string }>()('locale'),
  getNotificationsApiSuccess: takes<{ notificationsResponse?: ReleaseNote[] }>()(
    'notificationsResponse',
  ),
  getNotificationsApiFailure: failure,
}
