/** Fetches the server's configuration at start, and lets the app begin whatever came of it. */
import { put, select } from 'typed-redux-saga'

import { crashReports } from '#/platform/crashReports'
import { AppActions, AppSelectors } from '#/state/app'
import { NavigationActions } from '#/state/navigation'
import { RemoteConfigActions } from '#/state/remoteConfig'

import { send } from '../server/calls'
import { type ServerReply } from '../server/client'
import { endpoints } from '../server/endpoints'
import { type ServerConfig } from '#/state/serverRecords'

import { failed, type HandlerTable, succeeded } from './handler'

/**
 * Only an answer with status 200 replaces the configuration. No status, a 500 or an unexpected
 * reply raises the "not responding" flag. A 503 meets neither condition: the old configuration
 * stays and nothing is reported.
 */
function* keepConfiguration(reply: ServerReply<ServerConfig>) {
  const { status, problem } = reply
  if (reply.ok && status === 200) {
    yield* put(RemoteConfigActions.getRemoteConfigSuccess(reply.data))
  } else if (status === undefined || status === 500 || problem === 'UNEXPECTED_REPLY') {
    yield* put(AppActions.serverNotRespondStatus(true))
  }
}

export const startupHandlers = {
  STARTUP: {
    *run() {
      const reply = yield* send(endpoints.getConfig, undefined, {
        mode: 'direct',
        renewsSession: false,
      })
      // An error while the configuration is stored must not escape, or the lines below would never
      // choose how to begin.
      try {
        yield* keepConfiguration(reply)
      } catch (error) {
        crashReports.recordError(error, 'startup')
        yield* put(AppActions.serverNotRespondStatus(true))
      }
      const isSignedIn = yield* select(AppSelectors.isSignedIn)
      // Chosen after the configuration is dealt with and sent with either outcome, so a failed
      // request still leads a signed-in user to the home screen.
      const begin = isSignedIn
        ? NavigationActions.loadHomeScreen()
        : AppActions.rehydrationComplete()
      return reply.ok ? succeeded(reply.data, begin) : failed(reply, begin)
    },
    failure: () => AppActions.rehydrationComplete(),
  },
} satisfies HandlerTable
