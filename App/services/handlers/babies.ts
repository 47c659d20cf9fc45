/** The babies of the user's families, their pictures, and the timeline of the one in view. */
import { call, type SagaGenerator, select } from 'typed-redux-saga'
import * as v from 'valibot'

import { AppSelectors } from '#/state/app'
import { HomeActions } from '#/state/home'
import { isAccepted } from '#/state/requests'
import { type BabiesReply } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { noteBabiesAsked } from '#/storage/babies'
import { markMoment } from '#/storage/underway'

import { send } from '../server/calls'
import { type ServerReply } from '../server/client'
import { endpoints } from '../server/endpoints'
import { unanswered } from '../server/outcomes'
import { noBabies } from '../server/replies'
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
  // Reports the switch as done without a server's reply. It serves both cases without an answer: a
  // baby not sent yet, and a request that got no reply.
  const stands = UserActions.switchBabySuccess({ code: '00' }, babyClientId)
  // Comes before the request, so the choice is already kept if no answer arrives. `undo` takes it
  // back after a refusal.
  const undo = yield* call(keepBabySwitch, babyClientId)
  // The server can't switch to a baby it hasn't received, so nothing is sent and the outcome
  // counts as unanswered.
  if (yield* call(isUnsentBaby, babyClientId)) {
    return { actions: [stands], outcome: unanswered }
  }
  const reply = yield* send(endpoints.switchBabyClientId, babyClientId)
  const isTaken = reply.ok && isAnswered(reply.said)
  const ending = isTaken
    ? succeeded(reply.data, UserActions.switchBabySuccess(reply.data, babyClientId))
    : failed(reply, stands)
  // Must come before `undo`: without an answer the choice stays, and `ending` already carries
  // `stands`.
  if (ending.outcome.kind === 'unanswered') return ending
  if (isTaken) {
    yield* call(confirmBabySwitch, babyClientId)
    return ending
  }
  yield* call(undo)
  // `failed` was given `stands` for the unanswered case. After a refusal that action would report
  // a success, so it is replaced.
  return { ...ending, actions: [UserActions.switchBabyFailure()] }
}

/**
 * How a server may tell a new mother that she has no baby yet. In the open app the same replies remain
 * failures: there they would take away the babies that the phone knows.
 */
function* checkFirstBabies(
  reply: ServerReply<BabiesReply>,
): SagaGenerator<ServerReply<BabiesReply>> {
  // Only a failed reply before the sign-in is complete is looked at further.
  if (reply.ok || (yield* select(AppSelectors.isSignedIn))) return reply
  const { status, said } = reply
  // An empty 204, a 200 whose body fits `noBabies`, or a 404 that `failed` judges a refusal. A 404
  // with another outcome remains a failure.
  const saysNone =
    status === 204 ||
    (status === 200 && v.is(noBabies, said)) ||
    (status === 404 && failed(reply).outcome.kind === 'refused')
  // Turned into a success with an empty list, the reply takes the normal way through `success`,
  // which sets both the list and the role.
  return saysNone ? { ok: true, status, data: { babies: [] } } : reply
}

export const babyHandlers = {
  GET_MY_BABIES: request(endpoints.getMyBabies, nothing, {
    check: checkFirstBabies,
    // The moment is fixed when this is called, not when the returned function runs, so
    // `noteBabiesAsked` gets the earlier one.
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
      // If the picture can't be kept, the upload goes on with the file as it was picked. Otherwise
      // the request continues with the kept one.
      async prepare(request) {
        const { babyId, imgFile } = request
        const kept = await keepPicture('baby', babyId, imgFile).catch(() => imgFile)
        return { ...request, imgFile: kept }
      },
      // Gets the baby's id together with the file, so the confirmation concerns that picture and
      // not just any of this baby.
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
    // `finally` ends the switch on every way out: after a return, an error or a cancelled saga.
    // Without it a switch that broke off would still count as begun.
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
    // Endpoint and check are those of ADD_BABY_NAME, but the actions differ, so the store can tell
    // the two requests apart when both are under way.
    success: (reply) => UserActions.syncBabyNameSuccess(reply),
    failure: (said) => UserActions.syncBabyNameFailure(said ?? noAnswer),
  }),
} satisfies HandlerTable
