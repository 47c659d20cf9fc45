/** Reading and deleting care entries, their pictures, and the export by e-mail. */
import { call, put } from 'typed-redux-saga'

import { HomeActions } from '#/state/home'
import { firstSuccessId, isAccepted } from '#/state/requests'
import { bestEffort } from '#/storage/failure'
import { deleteTrackingItem } from '#/storage/trackings'

import { send } from '../server/calls'
import { type ServerReply } from '../server/client'
import { endpoints } from '../server/endpoints'
import { type ImageFile, type MultiDeleteResult } from '#/state/serverRecords'
import { forgetPicture, keepPicture } from '../sync/pictures'
import { receiveDeletions, receiveEntries, receivePictures } from '../sync/receivedEntries'

import { checkDeletion } from './deletions'
import { failed, type HandlerTable, itself, namesARecord, request, succeeded } from './handler'
import { listFilter } from './listFilter'

interface PictureRequest {
  pictureId: string
  imgFile: ImageFile
}

/** A picture that doesn't get through now goes later: no screen has to see to that. */
async function keepFirst<Request extends PictureRequest>(request: Request): Promise<Request> {
  const { pictureId, imgFile } = request
  // If the picture can't be kept, the upload goes on with the file as it was given; failing to
  // store it must not stop the sending.
  const kept = await keepPicture('entry', pictureId, imgFile).catch(() => imgFile)
  return { ...request, imgFile: kept }
}

/**
 * One step of the multiple deletion. It uses the same mode and the same check as
 * DELETE_TRACKING_API, and returns the reply as checkDeletion leaves it.
 */
function* deleteEntry(trackingId: string, babyId: string) {
  const reply = yield* send(endpoints.deleteTrackingApi, { trackingId, babyId }, { mode: 'retry' })
  return yield* checkDeletion('entry', trackingId, reply)
}

export const trackingHandlers = {
  GET_TRACKING_API: request(endpoints.getTrackingData, listFilter, {
    // False marks the baby's entries; the handler for the mother's entries passes true. Mixing
    // them up would hand the page to the wrong kind.
    receive: () => receiveEntries(false),
    success: (page) => HomeActions.getTrackingApiSuccess(page),
    failure: () => HomeActions.getTrackingApiFailure(),
  }),

  GET_WHO_TRACKING_API: request(endpoints.getTrackingData, listFilter, {
    // Has no receive step, unlike its neighbour with the same endpoint: the page goes into the
    // success action and is not passed to receiveEntries.
    success: (page) => HomeActions.getWhoTrackingApiSuccess(page),
    failure: () => HomeActions.getWhoTrackingApiFailure(),
  }),

  GET_MOTHER_TRACKING_API: request(endpoints.getMotherTrackingData, listFilter, {
    receive: () => receiveEntries(true),
    success: (page) => HomeActions.getMotherTrackingApiSuccess(page),
    failure: () => HomeActions.getMotherTrackingApiFailure(),
  }),

  GET_DELETED_TRACKING_API: request(endpoints.getDeletedTrackingsData, listFilter, {
    receive: receiveDeletions,
    mode: 'direct',
    success: (page) => HomeActions.getDeletedTrackingApiSuccess(page),
    failure: () => HomeActions.getDeletedTrackingApiFailure(),
  }),

  GET_LIST_TRACKING_BY_IDS: request(
    endpoints.getListTrackingByIds,
    ({ trackingIds }) => ({ trackingIds }),
    {
      receive: () => receiveEntries(false),
      mode: 'direct',
      success: (page) => HomeActions.getListTrackingByIdsSuccess(page),
      failure: () => HomeActions.getListTrackingByIdsFailure(),
    },
  ),

  DELETE_TRACKING_API: request(endpoints.deleteTrackingApi, itself, {
    mode: 'retry',
    check: (reply, { trackingId }) => checkDeletion('entry', trackingId, reply),
    accepts: namesARecord,
    success: (reply) => HomeActions.deleteTrackingApiSuccess(reply),
    failure: (said) => HomeActions.deleteTrackingApiFailure(said),
  }),

  DELETE_MOTHER_TRACKING_API: request(
    endpoints.deleteMotherTrackingApi,
    ({ trackingId }) => trackingId,
    {
      mode: 'raceOverRetry',
      check: (reply, { trackingId }) => checkDeletion('contraction', trackingId, reply),
      accepts: namesARecord,
      success: (reply) => HomeActions.deleteMotherTrackingApiSuccess(reply),
      failure: (said) => HomeActions.deleteMotherTrackingApiFailure(said),
    },
  ),

  /**
   * One after the other; each that is confirmed leaves the phone. Once the session is lost or the server
   * is out of reach, the others are not tried: the user would wait out a time-out for each.
   */
  DELETE_MULTIPLE_TRACKING_API: {
    *run({ trackingIds, babyId }) {
      const results: MultiDeleteResult[] = []
      // Holds the latest failure and is not reset by a later success, so one failure is enough to
      // make the whole batch fail.
      let problem: ServerReply<unknown> | undefined
      for (const trackingId of trackingIds) {
        // A problem without a status, or with an expired session, stands in as the reply for all
        // remaining ids. If the second of three gets no answer, the third is given that same reply
        // unsent; after a 500 it would be sent.
        const reply: ServerReply<unknown> =
          problem && (problem.sessionExpired || !problem.status)
            ? problem
            : yield* deleteEntry(trackingId, babyId)
        // An answer that names no id confirms nothing, so it counts as a problem and the entry
        // stays on the phone.
        const id = reply.ok ? firstSuccessId(reply.said) : undefined
        if (id === undefined) problem = reply
        else yield* call(() => bestEffort(deleteTrackingItem(trackingId)))
        // Every id adds a result in the order of the request, tried or not. A missing id in the
        // result marks an entry that was not confirmed as deleted.
        results.push({ id, code: reply.said?.code })
        // With three ids the shares are 33, 67 and 100. An empty list never gets here, so nothing
        // is divided by zero, and it ends as a success without results.
        const share = Math.round((results.length * 100) / trackingIds.length)
        yield* put(HomeActions.deleteMultipleTrackingProgress(share))
      }
      // The failure action carries the results as well, because some entries may be gone although
      // the batch failed.
      return problem
        ? failed(problem, HomeActions.deleteMultipleTrackingApiFailure(results))
        : succeeded(results, HomeActions.deleteMultipleTrackingApiSuccess(results))
    },
    failure: () => HomeActions.deleteMultipleTrackingApiFailure(),
  },

  ADD_TRACKING_PIC: request(
    endpoints.addTrackingPic,
    ({ pictureId, imgFile }) => ({ id: pictureId, imgFile }),
    {
      // The picture is kept before it is sent, so an upload that breaks off still leaves a copy to
      // send later.
      prepare: (request) => keepFirst(request),
      // Names the picture by the same kind and id under which keepFirst stored it; they have to
      // stay alike for the right copy to be dropped.
      keep: ({ pictureId, imgFile }) => forgetPicture('entry', pictureId, imgFile),
      mode: 'direct',
      success: (reply, { pictureId }) => HomeActions.addTrackingPicSuccess(reply, pictureId),
      failure: (said) => HomeActions.addTrackingPicFailure(said),
    },
  ),

  UPDATE_TRACKING_PIC: request(
    endpoints.updateTrackingPic,
    ({ pictureId, imgFile }) => ({ id: pictureId, imgFile }),
    {
      prepare: (request) => keepFirst(request),
      keep: ({ pictureId, imgFile }) => forgetPicture('entry', pictureId, imgFile),
      mode: 'direct',
      // The id is taken from the request, so the store can tell which picture the reply belongs
      // to.
      success: (reply, { pictureId }) => HomeActions.updateTrackingPicSuccess(reply, pictureId),
      failure: (said) => HomeActions.updateTrackingPicFailure(said),
    },
  ),

  GET_ALL_TRACKING_PICTURES: request(endpoints.getTrackingPictures, listFilter, {
    receive: receivePictures,
    mode: 'direct',
    success: (page) => HomeActions.getAllTrackingPicturesSuccess(page),
    failure: () => HomeActions.getAllTrackingPicturesFailure(),
  }),

  EXPORT_TRACKING_API: request(endpoints.exportTrackingApi, ({ trackingData }) => trackingData, {
    accepts: isAccepted,
    // The answer is judged by isAccepted here, whereas the single deletions above require it to
    // name a record.
    success: (reply) => HomeActions.exportTrackingApiSuccess(reply),
    failure: () => HomeActions.exportTrackingApiFailure(),
  }),
} satisfies HandlerTable
