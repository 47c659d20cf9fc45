/** The babies of the user's families, their pictures, and the timeline of the one in view. */
import { call } from 'typed-redux-saga'

import { HomeActions } from '#/state/home'
import { isAccepted, isRefused } from '#/state/requests'
import { UserActions } from '#/state/user'
import { updateBaby } from '#/storage/babies'
import { orFailure } from '#/storage/failure'
import { saveCurrentBaby } from '#/storage/profile'
import { readRecords } from '#/storage/reads'

import { send } from '../server/calls'
import { endpoints } from '../server/endpoints'
import { type BabySync, type ImageFile } from '../server/records'

import {
  failed,
  type HandlerTable,
  isAnswered,
  namesARecord,
  nothing,
  request,
  succeeded,
} from './handler'

/** What the baby requests report when the server said nothing. */
const noAnswer = { code: 10 }

/** A picture picked offline waits in its baby's record, and leaves it once the server has it. */
function removePending(babyId: string, sent: ImageFile) {
  return orFailure(async () => {
    const [baby] = await readRecords('AddBaby', { babyId })
    if (baby?.image?.uri === sent.uri) await updateBaby(null, { babyId, image: null })
  })
}

/** The pictures of the babies that the server now knows. One that fails stays pending. */
function* uploadPictures({ imagesArr = [] }: BabySync, babyIds: readonly string[] = []) {
  for (const babyId of babyIds) {
    const uri = imagesArr.find((baby) => baby.babyId === babyId)?.image?.uri
    if (!uri) continue
    const imgFile = { uri }
    const reply = yield* send(endpoints.uploadBabyPic, { id: babyId, imgFile })
    if (reply.ok && !isRefused(reply.said)) yield* call(removePending, babyId, imgFile)
  }
}

export const babyHandlers = {
  GET_MY_BABIES: request(endpoints.getMyBabies, nothing, {
    mode: 'raceOverRetry',
    success: (reply) => [
      HomeActions.getMyBabiesSuccess(reply),
      UserActions.setUserRole(reply.babies),
    ],
    failure: () => HomeActions.getMyBabiesFailure(),
  }),

  GET_TIME_SLICES: request(endpoints.getTimeSlices, nothing, {
    mode: 'raceOverRetry',
    success: ({ timeSlices }) => HomeActions.getTimeSlicesSuccess(timeSlices),
    failure: () => HomeActions.getTimeSlicesFailure(),
  }),

  ADD_BABY_NAME: request(endpoints.addBabyName, ({ babies }) => babies.babies, {
    accepts: namesARecord,
    success: (reply) => UserActions.addBabyNameSuccess(reply),
    failure: (said) => UserActions.addBabyNameFailure(said ?? noAnswer),
  }),

  UPLOAD_BABY_PIC: request(
    endpoints.uploadBabyPic,
    ({ babyId, imgFile }) => ({ id: babyId, imgFile }),
    {
      keep: ({ babyId, imgFile }) => removePending(babyId, imgFile),
      success: (reply, { babyId }) => UserActions.uploadBabyPicSuccess(reply, babyId),
      failure: (said) => UserActions.uploadBabyPicFailure(said),
    },
  ),

  DELETE_BABY: request(endpoints.deleteBaby, ({ babyId }) => babyId, {
    accepts: (said) => isAccepted(said) && namesARecord(said),
    success: (reply) => UserActions.deleteBabySuccess(reply),
    failure: () => UserActions.deleteBabyFailure(),
  }),

  DELETE_BABY_IMAGE: request(endpoints.deleteBabyImage, ({ babyId }) => babyId, {
    accepts: isAccepted,
    success: (reply) => UserActions.deleteBabyImageSuccess(reply),
    failure: () => UserActions.deleteBabyImageFailure(),
  }),

  SWITCH_BABY: request(endpoints.switchBabyClientId, ({ babyClientId }) => babyClientId, {
    accepts: isAnswered,
    keep: ({ babyClientId }) => saveCurrentBaby(babyClientId),
    success: (reply, { babyClientId }) => UserActions.switchBabySuccess(reply, babyClientId),
    failure: () => UserActions.switchBabyFailure(),
  }),
} satisfies HandlerTable

/** Babies saved offline. Two such requests can be under way at the same time. */
export const babySyncHandlers = {
  SYNC_BABY_NAME: {
    *run({ syncBabies }) {
      const reply = yield* send(endpoints.addBabyName, syncBabies.babies)
      if (!reply.ok) return failed(reply, UserActions.syncBabyNameFailure(reply.said ?? noAnswer))
      yield* uploadPictures(syncBabies, reply.said?.successIds)
      const success = UserActions.syncBabyNameSuccess(reply.data)
      return namesARecord(reply.said) ? succeeded(reply.data, success) : failed(reply, success)
    },
    failure: () => UserActions.syncBabyNameFailure(noAnswer),
  },
} satisfies HandlerTable
