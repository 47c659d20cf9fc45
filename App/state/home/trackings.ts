/** Care entries on their way between the screens and the server. */
import {
  type ExportRequest,
  type ListPage,
  type ResponseBody,
  type TrackingBatch,
  type TrackingExtraData,
} from '../serverRecords'
import { type Tracking } from '#/storage/records'

import { type ErrorAnswer, hasItems, isAccepted, outcomeFlags } from '../requests'
import { handlersFor, takes } from '../slice'

/**
 * Each kind of transfer has its own pair of flags, so several can be under way at once without
 * mixing up their outcomes. The exception is `trackingResponse`, which saving and exporting share.
 */
export interface TrackingsState {
  trackingApiSuccess?: boolean
  trackingApiFailure?: boolean
  /** The answer to the last online save or export, also when the server refused it. */
  trackingResponse?: ResponseBody
  /** Holds the answer of the upload that ended last, false while one runs. */
  localTrackingApiSuccess: boolean | ResponseBody
  localTrackingApiFailure?: boolean
  /**
   * Each entry is marked with `isMother: false`. Empty after a failure, so an empty list alone
   * doesn't mean that the server has no entries.
   */
  getTrackingResponse?: Tracking[]
  getTrackingApiSuccess?: boolean
  getTrackingApiFailure?: boolean
  /** Weight or length entries for the growth charts. */
  getWhoTrackingResponse?: Tracking[]
  getWhoTrackingApiSuccess?: boolean
  getWhoTrackingApiFailure?: boolean
  /**
   * Replaced only by an answer that has entries. An empty answer or a failure supplies no new
   * list, so check the flags before taking these entries for the latest ones.
   */
  getDeletedTrackingApiResponse?: Tracking[]
  getDeletedTrackingApiSuccess?: boolean
  getDeletedTrackingApiFailure?: boolean
  /**
   * Each entry is marked with `isMother: true`, which tells it from those of a baby once the lists
   * are handled together.
   */
  getMotherTrackingResponse?: Tracking[]
  getMotherTrackingApiSuccess?: boolean
  getMotherTrackingApiFailure?: boolean
  /** The ids that the server took, or its whole answer when it took none. */
  motherTrackingResponse?: string[] | ResponseBody
  motherTrackingApiSuccess?: boolean
  motherTrackingApiFailure?: boolean
  exportTrackingApiSuccess?: boolean
  exportTrackingApiFailure?: boolean
  /** The newest entries of the selected baby, for the dashboard. */
  lastThreeTrackings: Tracking[]
}

const failure = takes<{ errorResponse?: ErrorAnswer }>()('errorResponse')
/**
 * Entries about a baby and about the mother are sent in the same shape; the action alone decides
 * which of the two saves it is.
 */
const upload = takes<{ trackingData: TrackingBatch; extraData?: TrackingExtraData }>()(
  'trackingData',
  'extraData',
)

interface Page {
  startDate: string
  endDate: string
  page: number
  perPage: number
}

interface PageOfBaby extends Page {
  babyId: string
  /** May name several members, joined by commas. */
  memberId?: string
}

/**
 * The request for deleted entries takes the same fields and adds `trackingType`, so it lists them
 * again. A field added here has to be added there as well if both are to send it.
 */
export const pageRequest = takes<PageOfBaby>()(
  'startDate',
  'endDate',
  'babyId',
  'page',
  'perPage',
  'memberId',
)

/**
 * Most downloads carry a whole page under the name of the state field, while the state keeps only
 * the page's entries. The handlers therefore rename the action's field to `page`.
 */
export const trackingActions = {
  trackingApi: upload,
  trackingApiSuccess: takes<{ trackingResponse?: ResponseBody }>()('trackingResponse'),
  trackingApiFailure: failure,

  localTrackingApi: takes<{ trackingId: string; trackingData: TrackingBatch }>()(
    'trackingId',
    'trackingData',
  ),
  localTrackingApiSuccess: takes<{
    /**
     * The key is required although its value may be undefined: whoever reports the upload has to
     * pass on even a missing answer.
     */
    trackingResponse: ResponseBody | undefined
    /**
     * Tells the listeners of this action which upload has ended. The handler doesn't store it, so
     * it can't be read from the state later.
     */
    trackingId: string
  }>()('trackingResponse', 'trackingId'),
  localTrackingApiFailure: failure,

  getTrackingApi: pageRequest,
  getTrackingApiSuccess: takes<{ getTrackingResponse?: ListPage<Tracking> }>()(
    'getTrackingResponse',
  ),
  getTrackingApiFailure: failure,

  getWhoTrackingApi: takes<Page & { babyId: string; trackingType: number }>()(
    'startDate',
    'endDate',
    'babyId',
    'page',
    'perPage',
    'trackingType',
  ),
  getWhoTrackingApiSuccess: takes<{ getWhoTrackingResponse?: ListPage<Tracking> }>()(
    'getWhoTrackingResponse',
  ),
  getWhoTrackingApiFailure: failure,

  getDeletedTrackingApi: takes<PageOfBaby & { trackingType?: number }>()(
    'startDate',
    'endDate',
    'babyId',
    'page',
    'perPage',
    'memberId',
    'trackingType',
  ),
  getDeletedTrackingApiSuccess: takes<{ getDeletedTrackingApiResponse?: ListPage<Tracking> }>()(
    'getDeletedTrackingApiResponse',
  ),
  getDeletedTrackingApiFailure: failure,

  getMotherTrackingApi: takes<Page>()('startDate', 'endDate', 'page', 'perPage'),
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

  exportTrackingApi: takes<{ trackingData: ExportRequest }>()('trackingData'),
  exportTrackingApiSuccess: takes<{ trackingResponse?: ResponseBody }>()('trackingResponse'),
  exportTrackingApiFailure: failure,

  updateLastThreeTracking: takes<{ lastThreeTrackings: Tracking[] }>()('lastThreeTrackings'),
}

const save = outcomeFlags('trackingApiSuccess', 'trackingApiFailure')
/**
 * The success field of this pair holds the server's answer, not just true, so its handler uses
 * `answered`.
 */
const localUpload = outcomeFlags('localTrackingApiSuccess', 'localTrackingApiFailure')
const download = outcomeFlags('getTrackingApiSuccess', 'getTrackingApiFailure')
const growth = outcomeFlags('getWhoTrackingApiSuccess', 'getWhoTrackingApiFailure')
const deleted = outcomeFlags('getDeletedTrackingApiSuccess', 'getDeletedTrackingApiFailure')
const motherDownload = outcomeFlags('getMotherTrackingApiSuccess', 'getMotherTrackingApiFailure')
const motherSave = outcomeFlags('motherTrackingApiSuccess', 'motherTrackingApiFailure')
const exporting = outcomeFlags('exportTrackingApiSuccess', 'exportTrackingApiFailure')

/**
 * The mark comes after the spread and so wins over an `isMother` that the entry brought along. The
 * entries are copied, and those in the action stay unchanged.
 */
const marked = (entries: Tracking[], isMother: boolean) =>
  entries.map((entry) => ({ ...entry, isMother }))

export const trackingHandlers = handlersFor<TrackingsState>()(trackingActions, {
  trackingApi: save.requested,
  // The answer is stored whether or not it was accepted, so that a screen can look into a refusal
  // too.
  trackingApiSuccess: (_state, { trackingResponse }) => ({
    ...save.ended(isAccepted(trackingResponse)),
    trackingResponse,
  }),
  trackingApiFailure: save.failed,

  localTrackingApi: localUpload.requested,
  // A refused answer is turned into undefined before it is handed over. Otherwise the refusal
  // would be taken for the answer of a successful upload.
  localTrackingApiSuccess: (_state, { trackingResponse }) =>
    localUpload.answered(isAccepted(trackingResponse) ? trackingResponse : undefined),
  localTrackingApiFailure: localUpload.failed,

  getTrackingApi: download.requested,
  // What counts is that the page has a list, not that the list is filled: `items: []` is a success
  // with no entries, while a missing page or missing `items` is a failure. Either way the stored
  // list is replaced by an array.
  getTrackingApiSuccess: (_state, { getTrackingResponse: page }) => ({
    ...download.ended(page?.items !== undefined),
    getTrackingResponse: marked(page?.items ?? [], false),
  }),
  // Empties the list too, so entries from an earlier request, perhaps for another baby or period,
  // don't stay on show.
  getTrackingApiFailure: () => ({ ...download.failed(), getTrackingResponse: [] }),

  getWhoTrackingApi: growth.requested,
  // The same rule as for `getTrackingApiSuccess`: a baby without measurements in the period is a
  // success with an empty list.
  getWhoTrackingApiSuccess: (_state, { getWhoTrackingResponse: page }) => ({
    ...growth.ended(page?.items !== undefined),
    getWhoTrackingResponse: marked(page?.items ?? [], false),
  }),
  getWhoTrackingApiFailure: () => ({ ...growth.failed(), getWhoTrackingResponse: [] }),

  getDeletedTrackingApi: deleted.requested,
  // Here an empty list is a failure, unlike in the downloads above, and no new list is stored with
  // it. The entries are kept as they came, without the `isMother` mark.
  getDeletedTrackingApiSuccess: (_state, { getDeletedTrackingApiResponse: page }) =>
    hasItems(page?.items)
      ? { ...deleted.succeeded(), getDeletedTrackingApiResponse: page.items }
      : deleted.failed(),
  getDeletedTrackingApiFailure: deleted.failed,

  getMotherTrackingApi: motherDownload.requested,
  // An empty page ends as a failure here, though `getTrackingApiSuccess` takes the same page for a
  // success. The list is still replaced, by an empty array.
  getMotherTrackingApiSuccess: (_state, { getMotherTrackingResponse: page }) => ({
    ...motherDownload.ended(hasItems(page?.items)),
    getMotherTrackingResponse: marked(page?.items ?? [], true),
  }),
  // The error arrives as `errorMotherTracking`, unlike in the other failures, and isn't stored by
  // this handler.
  getMotherTrackingApiFailure: () => ({
    ...motherDownload.failed(),
    getMotherTrackingResponse: [],
  }),

  motherTrackingApi: motherSave.requested,
  // Success takes both an accepted answer and at least one id. With the ids "a" and "b" the state
  // gets just those two; an accepted answer with no ids sets the failure and keeps the whole
  // answer. Check the flags before reading the field as a list of ids.
  motherTrackingApiSuccess: (_state, { motherTrackingResponse: answer }) =>
    isAccepted(answer) && hasItems(answer?.successIds)
      ? { ...motherSave.succeeded(), motherTrackingResponse: answer.successIds }
      : { ...motherSave.failed(), motherTrackingResponse: answer },
  motherTrackingApiFailure: motherSave.failed,

  exportTrackingApi: exporting.requested,
  // Writes to the same `trackingResponse` as an online save, so the later of the two replaces the
  // other's answer. Only the flags are separate.
  exportTrackingApiSuccess: (_state, { trackingResponse }) => ({
    ...exporting.ended(isAccepted(trackingResponse)),
    trackingResponse,
  }),
  exportTrackingApiFailure: exporting.failed,

  // Replaces the list as given. How many entries it has, and in which order, is up to whoever
  // dispatches the action.
  updateLastThreeTracking: (_state, { lastThreeTrackings }) => ({ lastThreeTrackings }),
})
