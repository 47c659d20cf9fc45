/**
 * The ways in which a handler calls an endpoint. All of them read the newest configuration, make sure
 * whose session it is (see sessionOwner.ts), and renew an expired one once before they call again; only
 * the call is repeated, never what the handler did before it.
 */
import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga'

import { AppActions, AppSelectors } from '#/state/app'
import { RemoteConfigSelectors } from '#/state/remoteConfig'
import { UserActions } from '#/state/user'
import { watchChanges } from '#/storage/underway'

import { isInBackground } from './background'
import { callServer, type ServerReply } from './client'
import { type Endpoint, endpoints } from './endpoints'
import { autoLogin, currentSession } from './session'
import { checkOwner, isOwnerKnown, ownerUnderWay } from './sessionOwner'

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
  const isSignedIn = yield* select(AppSelectors.isSignedIn)
  return yield* call(() => {
    const reply = callServer(endpoint, config, args, timeout)
    return endpoint.owner ? checkOwner(reply, endpoint.owner, isSignedIn) : reply
  })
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

/** Nothing is asked or sent before the phone knows that the session is its user's own. */
function* callInOwnSession<Args, Body>(
  mode: CallMode,
  endpoint: Endpoint<Args, Body>,
  args: Args,
): SagaGenerator<ServerReply<Body>> {
  const mayBeAnothers = !endpoint.owner && (yield* select(AppSelectors.isSignedIn))
  if (mayBeAnothers && !isOwnerKnown()) {
    const underWay = ownerUnderWay()
    // Screens may come to wait for the same answer, so it gets no more time in the background.
    const waiting = (yield* isInBackground()) ? 'quietRace' : mode
    const profile = underWay
      ? yield* call(() => underWay)
      : yield* modes[waiting](endpoints.getMyProfile, undefined)
    // Its other contents say nothing about this request.
    const { ok, sessionExpired, isOfAnother } = profile
    if (!ok) return { ok, problem: 'UNKNOWN_OWNER', sessionExpired, isOfAnother }
  }
  return yield* callIn(mode, endpoint, args)
}

export function* send<Args, Body>(
  endpoint: Endpoint<Args, Body>,
  args: Args,
  { mode = 'race', renewsSession = true }: CallOptions = {},
): SagaGenerator<ServerReply<Body>> {
  if (!renewsSession) return yield* callIn(mode, endpoint, args)
  const session = currentSession()
  const isChanged = watchChanges()
  const reply = yield* callInOwnSession(mode, endpoint, args)
  if (!reply.sessionExpired) return reply
  const renewal = yield* call(autoLogin, session)
  if (renewal === 'unavailable') return reply
  if (renewal === 'renewed') {
    // A screen may have sent something newer in the meantime, which must not be undone.
    const isOutdated = endpoint.uploads?.(args).some(isChanged) && (yield* isInBackground())
    if (isOutdated) return reply
    const repeated = yield* callInOwnSession(mode, endpoint, args)
    if (!repeated.isOfAnother) return repeated
  }
  yield* put(UserActions.getLoginFailure('Unauthorized'))
  return reply
}
