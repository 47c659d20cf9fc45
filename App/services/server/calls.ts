/**
 * The ways in which a handler calls an endpoint. All of them read the newest configuration, and
 * renew an expired session once before they call again; only the call is repeated, never what the
 * handler did before it.
 */
import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga'

import { AppActions } from '#/state/app'
import { RemoteConfigSelectors } from '#/state/remoteConfig'
import { UserActions } from '#/state/user'
import { watchChanges } from '#/storage/underway'

import { isInBackground } from './background'
import { callServer, type ServerReply } from './client'
import { type Endpoint } from './endpoints'
import { autoLogin, currentSession } from './session'

type CallMode =
  /** Against the clock; when the clock wins, the user is told that the server doesn't respond. */
  | 'race'
  /** As 'race', but the user is not told. */
  | 'quietRace'
  /** Several tries while the server has trouble, all together against the clock. */
  | 'raceOverRetry'
  /** Several tries, each within the transport's own limit. */
  | 'retry'
  /** Once, within the transport's own limit. */
  | 'direct'

export interface CallOptions {
  mode?: CallMode
  /** False for requests of a signed-out user, and for those that must not be sent twice. */
  renewsSession?: boolean
}

const raceTime = 20000
/** For what nobody waits for: a photo can take so long where the network is poor. */
const backgroundTime = 60000
const mostTries = 3
const troubles = [500, 504]

function* callOnce<Args, Body>(endpoint: Endpoint<Args, Body>, args: Args, timeout?: number) {
  const config = yield* select(RemoteConfigSelectors.remoteConfigs)
  return yield* call(() => callServer(endpoint, config, args, timeout))
}

function* retrySaga<Args, Body>(endpoint: Endpoint<Args, Body>, args: Args, timeout?: number) {
  let reply = yield* callOnce(endpoint, args, timeout)
  for (let tries = 1; tries < mostTries && troubles.includes(reply.status ?? 0); tries += 1) {
    reply = yield* callOnce(endpoint, args, timeout)
  }
  return reply
}

/**
 * What outlasts the clock is broken off. If it still reached the server, it could undo what the user
 * has sent since.
 */
function* callApiWithTimeout<Args, Body>(
  attempt: typeof callOnce | typeof retrySaga,
  endpoint: Endpoint<Args, Body>,
  args: Args,
  isQuiet = false,
): SagaGenerator<ServerReply<Body>> {
  const { reply } = yield* race({
    reply: call(attempt<Args, Body>, endpoint, args, raceTime),
    timeIsUp: delay(raceTime),
  })
  if (reply && reply.problem !== 'TIMEOUT_ERROR') return reply
  if (!isQuiet) yield* put(AppActions.apiNotRespondStatus(true))
  return { ok: false, problem: 'TIME_IS_UP' }
}

const modes = {
  race: <Args, Body>(endpoint: Endpoint<Args, Body>, args: Args) =>
    callApiWithTimeout(callOnce, endpoint, args),
  quietRace: <Args, Body>(endpoint: Endpoint<Args, Body>, args: Args) =>
    callApiWithTimeout(callOnce, endpoint, args, true),
  raceOverRetry: <Args, Body>(endpoint: Endpoint<Args, Body>, args: Args) =>
    callApiWithTimeout(retrySaga, endpoint, args),
  retry: retrySaga,
  direct: callOnce,
}

function* callIn<Args, Body>(mode: CallMode, endpoint: Endpoint<Args, Body>, args: Args) {
  if (!(yield* isInBackground())) return yield* modes[mode](endpoint, args)
  const isRepeated = mode === 'retry' || mode === 'raceOverRetry'
  return yield* (isRepeated ? retrySaga : callOnce)(endpoint, args, backgroundTime)
}

export function* send<Args, Body>(
  endpoint: Endpoint<Args, Body>,
  args: Args,
  { mode = 'race', renewsSession = true }: CallOptions = {},
): SagaGenerator<ServerReply<Body>> {
  const session = currentSession()
  const isChanged = watchChanges()
  const reply = yield* callIn(mode, endpoint, args)
  if (!reply.sessionExpired || !renewsSession) return reply
  const renewal = yield* call(autoLogin, session)
  if (renewal === 'renewed') {
    // A screen may have sent something newer in the meantime, which must not be undone.
    const isOutdated = endpoint.uploads?.(args).some(isChanged) && (yield* isInBackground())
    return isOutdated ? reply : yield* callIn(mode, endpoint, args)
  }
  if (renewal === 'refused') yield* put(UserActions.getLoginFailure('Unauthorized'))
  return reply
}
