/** The milk store on the server. */
import {
  type ListPage,
  type MilkInventoryBatch,
  type MilkInventoryUpload,
  type ResponseBody,
} from '../serverRecords'

import { type AnswerOrNone, type ErrorAnswer, hasItems, outcomeFlags } from '../requests'
import { handlersFor, takes } from '../slice'
import { type TrackingsState } from './trackings'

export interface FreezerState {
  createBottleApiSuccess?: boolean
  createBottleApiFailure?: boolean
  /** The containers of the last upload that the server took, as they were sent. */
  createBottleData?: MilkInventoryUpload[]
  createBottleResponse?: AnswerOrNone<ResponseBody>
  getFreezerInventoryApiResponse?: MilkInventoryUpload[]
  getFreezerInventoryApiSuccess?: boolean
  getFreezerInventoryApiFailure?: boolean
  deleteFreezerInventoryApiResponse?: AnswerOrNone<ResponseBody>
  deleteFreezerInventoryApiSuccess?: boolean
  deleteFreezerInventoryApiFailure?: boolean
}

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
}

const upload = outcomeFlags('createBottleApiSuccess', 'createBottleApiFailure')
const inventory = outcomeFlags('getFreezerInventoryApiSuccess', 'getFreezerInventoryApiFailure')
const deletion = outcomeFlags(
  'deleteFreezerInventoryApiSuccess',
  'deleteFreezerInventoryApiFailure',
)
export const freezerHandlers = handlersFor<
  FreezerState & Pick<TrackingsState, 'trackingApiSuccess'>
>()(freezerActions, {
  // The entry and its container go up together: a screen that waits for both sees neither done.
  createBottleApi: () => ({ ...upload.requested(), trackingApiSuccess: false }),
  createBottleApiSuccess: (_state, { createBottleData, createBottleResponse }) =>
    hasItems(createBottleResponse?.successIds)
      ? {
          ...upload.succeeded(),
          createBottleData: createBottleData.milkInventories,
          createBottleResponse,
        }
      : { ...upload.failed(), createBottleResponse: [] },
  createBottleApiFailure: () => ({ ...upload.failed(), createBottleResponse: [] }),

  getFreezerInventoryApi: () => ({
    ...inventory.requested(),
    getFreezerInventoryApiResponse: [],
  }),
  getFreezerInventoryApiSuccess: (_state, { getFreezerInventoryResponse: page }) => ({
    ...inventory.ended(hasItems(page?.items)),
    getFreezerInventoryApiResponse: page?.items ?? [],
  }),
  getFreezerInventoryApiFailure: () => ({
    ...inventory.failed(),
    getFreezerInventoryApiResponse: [],
  }),

  deleteFreezerInventoryApi: () => ({
    ...deletion.requested(),
    deleteFreezerInventoryApiResponse: {},
  }),
  deleteFreezerInventoryApiSuccess: (_state, { deleteFreezerInventoryResponse: answer }) => {
    const isDeleted = hasItems(answer?.successIds)
    return {
      ...deletion.ended(isDeleted),
      deleteFreezerInventoryApiResponse: isDeleted ? answer : [],
    }
  },
  deleteFreezerInventoryApiFailure: () => ({
    ...deletion.failed(),
    deleteFreezerInventoryApiResponse: [],
  }),
})
