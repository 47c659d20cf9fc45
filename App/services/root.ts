/** Starts the request handler of every request action, for as long as the store lives. */
import { type Action } from '@reduxjs/toolkit'
import {
  all,
  call,
  put,
  race,
  type SagaGenerator,
  take,
  takeEvery,
  takeLatest,
} from 'typed-redux-saga'

import { crashReports } from '#/platform/crashReports'
import { forgetAccount } from '#/state/reducers'
import { type RequestMeta } from '#/state/slice'

import { accountHandlers } from './handlers/account'
import { babyHandlers, babySyncHandlers } from './handlers/babies'
import { caregiverHandlers } from './handlers/caregivers'
import { contentHandlers } from './handlers/content'
import { freezerHandlers } from './handlers/freezer'
import { type Ending, type RequestHandler } from './handlers/handler'
import { pumpHandlers } from './handlers/pumps'
import { signInHandlers } from './handlers/signIn'
import { startupHandlers } from './handlers/startup'
import { trackingHandlers } from './handlers/trackings'
import { offlineTrackingHandlers, trackingUploadHandlers } from './handlers/trackingUploads'
import { watchForLostSession } from './lostSession'
import { backgroundRequest, type BackgroundRequest, enterBackground } from './server/background'
import { type Outcome, tellOutcome, unanswered } from './server/outcomes'

/** A newer action of the same type ends the run that is still going. */
const latestOnly = {
  ...startupHandlers,
  ...accountHandlers,
  ...signInHandlers,
  ...babyHandlers,
  ...caregiverHandlers,
  ...trackingHandlers,
  ...trackingUploadHandlers,
  ...contentHandlers,
  ...freezerHandlers,
  ...pumpHandlers,
}

/** Each action has a run of its own. */
const every = { ...babySyncHandlers, ...offlineTrackingHandlers }

/** What each handler is started by, and what it tells the sender of the request. */
export type Handlers = typeof latestOnly & typeof every

type Request = Action & { readonly meta?: RequestMeta }
type Handler = RequestHandler<Request, unknown>

/**
 * A request ends without a trace when another account takes over the phone:
 *
 *     a page of Nora's entries is asked for; Jonas signs in and her data is wiped
 *     the page arrives and would be stored as his
 */
function* runForAccount(handler: Handler, request: Request): SagaGenerator<Ending<unknown>> {
  // The configuration is the same for every account.
  if (request.type in startupHandlers) return yield* handler.run(request)
  const { ending } = yield* race({
    ending: call(() => handler.run(request)),
    isForgotten: take(forgetAccount.type),
  })
  return ending ?? { actions: [], outcome: unanswered }
}

function* endingOf(handler: Handler, request: Request): SagaGenerator<Ending<unknown>> {
  try {
    return yield* runForAccount(handler, request)
  } catch (error) {
    crashReports.recordError(error, `Handler of ${request.type}`)
    return { actions: [handler.failure(request)], outcome: unanswered }
  }
}

/** Nothing that goes wrong here reaches the other handlers, and the sender hears of every end. */
function* handle(handler: Handler, request: Request) {
  const { requestId } = request.meta ?? {}
  let outcome: Outcome<unknown> = unanswered
  try {
    const ending = yield* call(endingOf, handler, request)
    for (const action of ending.actions) {
      yield* put(requestId ? { ...action, meta: { requestId } } : action)
    }
    outcome = ending.outcome
  } catch (error) {
    crashReports.recordError(error, `End of ${request.type}`)
  } finally {
    // Also when a newer request took over.
    if (requestId) tellOutcome(requestId, outcome)
  }
}

const handlers = new Map(Object.entries<Handler>({ ...latestOnly, ...every }))

function* handleInBackground({ request, requestId, isForStore }: BackgroundRequest) {
  yield* enterBackground()
  const handler = handlers.get(request.type)
  const ending = handler && (yield* call(endingOf, handler, request))
  if (ending && isForStore) for (const action of ending.actions) yield* put(action)
  tellOutcome(requestId, ending?.outcome ?? unanswered)
}

export function* root() {
  yield* all([
    call(watchForLostSession),
    takeEvery(backgroundRequest, handleInBackground),
    ...Object.entries<Handler>(latestOnly).map(([type, handler]) =>
      takeLatest(type, handle, handler),
    ),
    ...Object.entries<Handler>(every).map(([type, handler]) => takeEvery(type, handle, handler)),
  ])
}
