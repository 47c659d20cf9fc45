/** The babies of the user's families, their pictures, and the timeline of the one in view. */
import { call } from 'typed-redux-saga'

import { HomeActions } from '#/state/home'
import { isAccepted } from '#/state/requests'
import { UserActions } from '#/state/user'
import { noteBabiesAsked } from '#/storage/babies'
import { markMoment } from '#/storage/underway'

import { send } from '../server/calls'
import { endpoints } from '../server/endpoints'
import { unanswered } from '../server/outcomes'
import {
  beginBabySwitch,
  confirmBabySwitch,
  isUnsentBaby,
  keepBabySwitch,
} from '../sync/babySwitch'
import { confirmBabyPicture, keepPicture } from '../sync/pictures'

import { checkDeletion } from './deletions'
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

/** The user's choice stands without an answer too: the outbox tells the server later. */
function* sendBabySwitch(babyClientId: string) {
  const stands = UserActions.switchBabySuccess({ code: '00' }, babyClientId)
  const undo = yield* call(keepBabySwitch, babyClientId)
  if (yield* call(isUnsentBaby, babyClientId)) {
    return { actions: [stands], outcome: unanswered }
  }
  const reply = yield* send(endpoints.switchBabyClientId, babyClientId)
  const isTaken = reply.ok && isAnswered(reply.said)
  const ending = isTaken
    ? succeeded(reply.data, UserActions.switchBabySuccess(reply.data, babyClientId))
    : failed(reply, stands)
  if (ending.outcome.kind === 'unanswered') return ending
  if (isTaken) {
    yield* call(confirmBabySwitch, babyClientId)
    return ending
  }
  yield* call(undo)
  return { ...ending, actions: [UserActions.switchBabyFailure()] }
}

export const babyHandlers = {
  GET_MY_BABIES: request(endpoints.getMyBabies, nothing, {
    receive() {
      const askedAt = markMoment()
      return async () => noteBabiesAsked(askedAt)
    },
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
      async prepare(request) {
        const { babyId, imgFile } = request
        const kept = await keepPicture('baby', babyId, imgFile).catch(() => imgFile)
        return { ...request, imgFile: kept }
      },
      keep: ({ babyId, imgFile }) => confirmBabyPicture(babyId, imgFile),
      success: (reply, { babyId }) => UserActions.uploadBabyPicSuccess(reply, babyId),
      failure: (said) => UserActions.uploadBabyPicFailure(said),
    },
  ),

  GET_BABY_IMAGE: request(endpoints.getBabyImage, ({ babyId }) => babyId, {
    success: (reply) => HomeActions.getBabyImageSuccess(reply),
    failure: () => HomeActions.getBabyImageFailure(),
  }),

  DELETE_BABY: request(endpoints.deleteBaby, ({ babyId }) => babyId, {
    check: (reply, { babyId }) => checkDeletion('baby', babyId, reply),
    accepts: namesARecord,
    success: (reply) => UserActions.deleteBabySuccess(reply),
    failure: () => UserActions.deleteBabyFailure(),
  }),

  DELETE_BABY_IMAGE: request(endpoints.deleteBabyImage, ({ babyId }) => babyId, {
    accepts: isAccepted,
    success: (reply) => UserActions.deleteBabyImageSuccess(reply),
    failure: () => UserActions.deleteBabyImageFailure(),
  }),

  SWITCH_BABY: {
    *run({ babyClientId }) {
      const end = beginBabySwitch(babyClientId)
      try {
        return yield* sendBabySwitch(babyClientId)
      } finally {
        end()
      }
    },
    failure: () => UserActions.switchBabyFailure(),
  },
} satisfies HandlerTable

/** Babies saved offline. Two such requests can be under way at the same time. */
export const babySyncHandlers = {
  SYNC_BABY_NAME: request(endpoints.addBabyName, ({ syncBabies }) => syncBabies.babies, {
    accepts: namesARecord,
    success: (reply) => UserActions.syncBabyNameSuccess(reply),
    failure: (said) => UserActions.syncBabyNameFailure(said ?? noAnswer),
  }),
} satisfies HandlerTable
