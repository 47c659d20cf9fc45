/** Care entries on their way between the screens and the server. */
import {
  type ExportRequest,
  type ListPage,
  type MultiDeleteResult,
  type ResponseBody,
  type TrackingBatch,
  type TrackingExtraData,
} from '#/services/server/records'
import { type Tracking } from '#/storage/records'

import { type ErrorAnswer } from '../requests'
import { takes } from '../slice'

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
const upload = takes<{ trackingData: TrackingBatch; extraData?: TrackingExtraData }>()(
  'trackingData',
  'extraData',
)

export const trackingActions = {
  trackingApi: upload,
  trackingApiSuccess: takes<{ trackingResponse?: ResponseBody }>()('trackingResponse'),
  trackingApiFailure: failure,

  localTrackingApi: takes<{ trackingId: string; trackingData: TrackingBatch }>()(
    'trackingId',
    'trackingData',
  ),
  localTrackingApiSuccess: takes<{
    trackingResponse: ResponseBody | undefined
    trackingId: string
  }>()('trackingResponse', 'trackingId'),
  localTrackingApiFailure: failure,

  getTrackingApi: takes<{
    startDate: string
    endDate: string
    babyId: string
    page: number
    perPage: number
    memberId?: string
  }>()('startDate', 'endDate', 'babyId', 'page', 'perPage', 'memberId'),
  getTrackingApiSuccess: takes<{ getTrackingResponse?: ListPage<Tracking> }>()(
    'getTrackingResponse',
  ),
  getTrackingApiFailure: failure,

  getWhoTrackingApi: takes<{
    startDate: string
    endDate: string
    babyId: string
    page: number
    perPage: number
    trackingType: number
  }>()('startDate', 'endDate', 'babyId', 'page', 'perPage', 'trackingType'),
  getWhoTrackingApiSuccess: takes<{ getWhoTrackingResponse?: ListPage<Tracking> }>()(
    'getWhoTrackingResponse',
  ),
  getWhoTrackingApiFailure: failure,

  getDeletedTrackingApi: takes<{
    startDate: string
    endDate: string
    babyId: string
    page: number
    perPage: number
    memberId?: string
    trackingType?: number
  }>()('startDate', 'endDate', 'babyId', 'page', 'perPage', 'memberId', 'trackingType'),
  getDeletedTrackingApiSuccess: takes<{ getDeletedTrackingApiResponse?: ListPage<Tracking> }>()(
    'getDeletedTrackingApiResponse',
  ),
  getDeletedTrackingApiFailure: failure,

  getMotherTrackingApi: takes<{
    startDate: string
    endDate: string
    page: number
    perPage: number
  }>()('startDate', 'endDate', 'page', 'perPage'),
  getMotherTrackingApiSuccess: takes<{ getMotherTrackingResponse?: ListPage<Tracking> }>()(
    'getMotherTrackingResponse',
  ),
  getMotherTrackingApiFailure: takes<{ errorMotherTracking?: ErrorAnswer }>()(
    'errorMotherTracking',
  ),

  motherTrackingApi: upload,
  motherTrackingApiSuccess: takes<{ motherTrackingResponse?: ResponseBody }>()(
    'motherTrackingResponse',
  ),
  motherTrackingApiFailure: failure,

  deleteTrackingApi: takes<{ trackingId: string; babyId: string }>()('trackingId', 'babyId'),
  deleteTrackingApiSuccess: takes<{ deleteTrackingResponse?: ResponseBody }>()(
    'deleteTrackingResponse',
  ),
  deleteTrackingApiFailure: takes<{ deleteTrackingError?: ErrorAnswer }>()('deleteTrackingError'),

  deleteMultipleTrackingApi: takes<{ trackingIds: string[]; babyId: string }>()(
    'trackingIds',
    'babyId',
  ),
  deleteMultipleTrackingApiSuccess: takes<{
    deleteMultipleTrackingResponse?: MultiDeleteResult[]
  }>()('deleteMultipleTrackingResponse'),
  deleteMultipleTrackingApiFailure: takes<{ deleteMultipleTrackingError?: MultiDeleteResult[] }>()(
    'deleteMultipleTrackingError',
  ),
  deleteMultipleTrackingProgress: takes<{ deleteProgress: number }>()('deleteProgress'),

  deleteMotherTrackingApi: takes<{ trackingId: string }>()('trackingId'),
  deleteMotherTrackingApiSuccess: takes<{ deleteMotherTrackingResponse?: ResponseBody }>()(
    'deleteMotherTrackingResponse',
  ),
  deleteMotherTrackingApiFailure: takes<{ deleteMotherTrackingError?: ErrorAnswer }>()(
    'deleteMotherTrackingError',
  ),

  exportTrackingApi: takes<{ trackingData: ExportRequest }>()('trackingData'),
  exportTrackingApiSuccess: takes<{ trackingResponse?: ResponseBody }>()('trackingResponse'),
  exportTrackingApiFailure: failure,

  updateLastThreeTracking: takes<{ lastThreeTrackings: Tracking[] }>()('lastThreeTrackings'),
}
