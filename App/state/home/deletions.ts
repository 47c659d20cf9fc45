/** The deletion of care entries on the server. */
import { type MultiDeleteResult, type ResponseBody } from '../serverRecords'

import { type ErrorAnswer, firstSuccessId, hasItems, outcomeFlags } from '../requests'
import { handlersFor, takes } from '../slice'

export interface DeletionsState {
  deleteTrackingId?: string
  deleteTrackingSuccess?: boolean
  deleteTrackingFailure?: boolean
  /** The entries that the server confirmed as deleted, also when it did not confirm them all. */
  deleteMultipleTrackingIds?: MultiDeleteResult[]
  deleteMultipleTrackingApiSuccess?: boolean
  deleteMultipleTrackingApiFailure?: boolean
  /** Percentage of the running deletion of several entries. */
  progress: number
  deleteMotherTrackingId?: string
  deleteMotherTrackingSuccess?: boolean
  deleteMotherTrackingFailure?: boolean
}

export const deletionActions = {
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
}

const deletion = outcomeFlags('deleteTrackingSuccess', 'deleteTrackingFailure')
const deletions = outcomeFlags(
  'deleteMultipleTrackingApiSuccess',
  'deleteMultipleTrackingApiFailure',
)
const motherDeletion = outcomeFlags('deleteMotherTrackingSuccess', 'deleteMotherTrackingFailure')

/** Some entries may be gone although others are not, and the phone has to forget those. */
function severalDeleted(results?: MultiDeleteResult[]) {
  if (!hasItems(results)) return deletions.failed()
  const confirmed = results.filter(({ id }) => id)
  return {
    ...deletions.ended(confirmed.length === results.length),
    deleteMultipleTrackingIds: confirmed,
  }
}

export const deletionHandlers = handlersFor<DeletionsState>()(deletionActions, {
  deleteTrackingApi: deletion.requested,
  deleteTrackingApiSuccess: (state, { deleteTrackingResponse }) => {
    const id = firstSuccessId(deleteTrackingResponse)
    return { ...deletion.ended(id !== undefined), deleteTrackingId: id ?? state.deleteTrackingId }
  },
  deleteTrackingApiFailure: deletion.failed,

  deleteMultipleTrackingApi: deletions.requested,
  deleteMultipleTrackingApiSuccess: (_state, { deleteMultipleTrackingResponse }) =>
    severalDeleted(deleteMultipleTrackingResponse),
  deleteMultipleTrackingApiFailure: (_state, { deleteMultipleTrackingError }) => ({
    ...severalDeleted(deleteMultipleTrackingError),
    ...deletions.failed(),
  }),
  deleteMultipleTrackingProgress: (_state, { deleteProgress }) => ({ progress: deleteProgress }),

  deleteMotherTrackingApi: motherDeletion.requested,
  deleteMotherTrackingApiSuccess: (state, { deleteMotherTrackingResponse }) => {
    const id = firstSuccessId(deleteMotherTrackingResponse)
    return {
      ...motherDeletion.ended(id !== undefined),
      deleteMotherTrackingId: id ?? state.deleteMotherTrackingId,
    }
  },
  deleteMotherTrackingApiFailure: motherDeletion.failed,
})
