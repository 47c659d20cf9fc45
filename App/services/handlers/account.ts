/** Profile, market, consents, questions about the account, and its end. */
import { call } from 'typed-redux-saga'

import { HomeActions } from '#/state/home'
import { isAccepted } from '#/state/requests'
import { UserActions } from '#/state/user'
import { isChangedSince, markMoment, profileId } from '#/storage/underway'

import { noteProfileAnswer } from '../profileAnswers'
import { send } from '../server/calls'
import { endpoints } from '../server/endpoints'
import { withChosenBaby } from '../sync/babySwitch'

import {
  failed,
  type HandlerTable,
  isAnswered,
  itself,
  nothing,
  request,
  somethingWentWrong,
  succeeded,
} from './handler'

export const accountHandlers = {
  GET_USER_PROFILE: {
    // Asks a second time when the profile was changed on the phone while the first request was
    // under way. It does so once at most: the second answer is used without another check.
    *run() {
      // Has to be taken before the request is sent. A moment taken after it would hide a change
      // made while the answer was on its way.
      let askedAt = markMoment()
      let reply = yield* send(endpoints.getMyProfile, undefined)
      // The answer may not know yet what the user has changed meanwhile.
      if (isChangedSince(askedAt, profileId)) {
        // The moment must belong to the answer that is used, since `noteProfileAnswer` gets both.
        // With the first one, the second answer would be noted as older than it is.
        askedAt = markMoment()
        reply = yield* send(endpoints.getMyProfile, undefined)
      }
      if (!reply.ok) return failed(reply, UserActions.getUserProfileFailure())
      // `withChosenBaby` comes first, so the profile that is noted, returned and put in the store
      // is one and the same. The spread makes a new object of it.
      const profile = noteProfileAnswer({ ...(yield* call(withChosenBaby, reply.data)) }, askedAt)
      return succeeded(profile, UserActions.getUserProfileSuccess(profile))
    },
    failure: () => UserActions.getUserProfileFailure(),
  },

  ADD_PROFILE: request(endpoints.addProfile, ({ profile }) => profile, {
    accepts: isAccepted,
    // A reply that is not accepted becomes a failure here, with the server's own label. The
    // `failure` below has only the general message.
    success: (reply) =>
      isAccepted(reply)
        ? UserActions.getProfileSuccess(reply)
        : UserActions.getProfileFailure(reply?.label),
    failure: () => UserActions.getProfileFailure(somethingWentWrong),
  }),

  ADD_MARKET: request(endpoints.addMarket, ({ market }) => market, {
    accepts: isAccepted,
    success: (reply) =>
      isAccepted(reply)
        ? UserActions.addMarketSuccess(reply)
        : UserActions.addMarketFailure(reply?.label),
    failure: () => UserActions.addMarketFailure(somethingWentWrong),
  }),

  DELETE_ACCOUNT: request(endpoints.deleteAccount, ({ password }) => ({ id: password }), {
    accepts: isAccepted,
    success: (reply) => UserActions.deleteAccountSuccess(reply),
    // Takes no argument, so what the server said about the refusal does not reach the store.
    failure: () => UserActions.deleteAccountFailure(),
  }),

  OPTED_API: request(endpoints.optedApi, ({ data }) => data, {
    success: (reply) => UserActions.optedApiSuccess(reply),
    // Passes on what the server said as it is, without a substitute such as the baby requests have
    // in `noAnswer`.
    failure: (said) => UserActions.optedApiFailure(said),
  }),

  GET_OPTED_API: request(endpoints.getOptedApi, nothing, {
    success: (optIn) => UserActions.getOptedApiSuccess(optIn),
    failure: (said) => UserActions.getOptedApiFailure(said),
  }),

  VALIDATE_ADDRESS_API: request(endpoints.validateAddressApi, ({ data }) => data, {
    success: (check) => UserActions.validateAddressApiSuccess(check),
    failure: (said) => UserActions.validateAddressApiFailure(said),
  }),

  PUMP_QUESTION: request(endpoints.pumpQuestion, ({ data }) => data, {
    accepts: isAnswered,
    success: (reply) => UserActions.pumpQuestionSuccess(reply),
    failure: (said) => UserActions.pumpQuestionFailure(said),
  }),

  ADD_FEEDBACK: request(endpoints.sendFeedback, ({ feedback }) => feedback, {
    // Feedback and notifications report to the home state, unlike the other requests of this
    // table.
    success: (reply) => HomeActions.getFeedbackSuccess(reply),
    failure: (said) => HomeActions.getFeedbackFailure(said),
  }),

  GET_NOTIFICATIONS_API: request(endpoints.getNotificationsApi, itself, {
    success: (notes) => HomeActions.getNotificationsApiSuccess(notes),
    failure: (said) => HomeActions.getNotificationsApiFailure(said),
  }),
} satisfies HandlerTable
