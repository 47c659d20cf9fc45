/**
 * Signing out, the check of an e-mail address, and the older way to sign in with a password. None of
 * them has a session to renew.
 */
import { call, select } from 'typed-redux-saga'

import { locale } from '#/shell/locale'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { isPasswordChanged } from '#/state/home/password'
import { RemoteConfigSelectors } from '#/state/remoteConfig'
import { isRefused } from '#/state/requests'
import { UserActions } from '#/state/user'

import { send } from '../server/calls'
import { callServer } from '../server/client'
import { endpoints } from '../server/endpoints'
import { changeSession } from '../server/session'

import {
  failed,
  type HandlerTable,
  refused,
  request,
  somethingWentWrong,
  succeeded,
} from './handler'

/**
 * Handlers below pass this by shorthand, so the constant has to carry the exact name of the option
 * that send and request take.
 */
const renewsSession = false

export const signInHandlers = {
  SIGN_OUT: {
    // Goes through changeSession instead of send, and hands callServer the signal it gets there.
    // The configuration is read first because callServer takes it as an argument.
    *run() {
      const config = yield* select(RemoteConfigSelectors.remoteConfigs)
      const reply = yield* call(() =>
        changeSession((signal) =>
          callServer(endpoints.signOut, config, undefined, undefined, signal),
        ),
      )
      return reply.ok
        ? succeeded(reply.data, AppActions.signOutSuccess(reply.data))
        : failed(reply, AppActions.signOutFailure())
    },
    failure: () => AppActions.signOutFailure(),
  },

  GET_USER_AVAILABLE: request(endpoints.getUserAvailable, ({ email }) => email, {
    renewsSession,
    // An answer that arrives can still be a refusal. Both kinds carry the reply itself into the
    // store, so the failure action tells what was said.
    success: (reply) =>
      isRefused(reply)
        ? UserActions.getUserAvailableFailure(reply)
        : UserActions.getUserAvailableSuccess(reply),
    failure: (said) => UserActions.getUserAvailableFailure(said),
  }),

  SIGN_UP: request(
    endpoints.getSignUp,
    ({ email, password, market, firstname, isOptedInForEmail }) => ({
      email,
      password,
      market,
      firstname,
      isOptedInForEmail,
    }),
    {
      renewsSession,
      success: (reply) => UserActions.getSignUpSuccess(reply),
      failure: (said) => UserActions.getSignUpFailure(said),
    },
  ),

  /** The ticket service checks the password; its ticket then opens the session. */
  GET_LOGIN: {
    *run({ username, password }) {
      const ticket = yield* send(endpoints.getLoginToken, { username, password }, { renewsSession })
      // Checked before the ticket itself: a status message means refusal even if ST were there
      // too, and its text goes unchanged into the failure action.
      if (ticket.ok && ticket.data.status?.message) {
        const { message } = ticket.data.status
        return refused(message, UserActions.getLoginFailure(message))
      }
      // No message and no ST leaves nothing to open a session with, so even an answered request
      // ends here with the general text.
      if (!ticket.ok || !ticket.data.ST) {
        return failed(ticket, UserActions.getLoginFailure(somethingWentWrong))
      }
      const { ST } = ticket.data
      const config = yield* select(RemoteConfigSelectors.remoteConfigs)
      const reply = yield* call(() =>
        changeSession((signal) => callServer(endpoints.getLoginAPI, config, ST, undefined, signal)),
      )
      // The user name comes from the request, and joins the reply only once the session call has
      // succeeded.
      return reply.ok
        ? succeeded(reply.data, UserActions.getLoginSuccess(reply.data, username))
        : failed(reply, UserActions.getLoginFailure(somethingWentWrong))
    },
    failure: () => UserActions.getLoginFailure(somethingWentWrong),
  },

  GET_FORGOT_PASSWORD: {
    *run({ email }) {
      // The locale goes out with an underscore: "de-CH" is sent as "de_CH".
      const reply = yield* send(
        endpoints.forgotPasswordAPI,
        { email, locale: locale().replace('-', '_') },
        { renewsSession },
      )
      if (!reply.ok || !reply.data.status) {
        return failed(reply, UserActions.getForgotPasswordFailure(somethingWentWrong))
      }
      // The server answers both ways with a message, and passwordForgotten alone decides whether
      // it is shown as success or as refusal.
      const { passwordForgotten, message } = reply.data.status
      return passwordForgotten
        ? succeeded(message, UserActions.getForgotPasswordSuccess(message))
        : refused(message, UserActions.getForgotPasswordFailure(message))
    },
    failure: () => UserActions.getForgotPasswordFailure(somethingWentWrong),
  },

  CHANGE_PASSWORD: {
    *run(passwords) {
      const reply = yield* send(endpoints.changePassword, passwords, { renewsSession })
      if (!reply.ok) return failed(reply, HomeActions.changePasswordFailure())
      // The same success action serves both outcomes, so the store gets the answer even when the
      // password was not changed. Whoever sent the request has to go by the outcome.
      const answered = HomeActions.changePasswordSuccess(reply.data)
      return isPasswordChanged(reply.data)
        ? succeeded(reply.data, answered)
        : refused(undefined, answered)
    },
    failure: () => HomeActions.changePasswordFailure(),
  },
} satisfies HandlerTable
