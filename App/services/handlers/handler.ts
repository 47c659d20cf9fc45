/**
 * What a request handler is: the routine behind one type of request action. It calls the server and
 * ends with the actions that tell the store, and with the outcome for whoever sent the request.
 */
import { type Action } from '@reduxjs/toolkit'
import { call, type SagaGenerator } from 'typed-redux-saga'

import { type AppActions } from '#/state/app'
import { type HomeActions } from '#/state/home'
import { firstSuccessId, isRefused } from '#/state/requests'
import { type StartupActions } from '#/state/startup'
import { type UserActions } from '#/state/user'

import { type CallOptions, send } from '../server/calls'
import { type GoodReply, type ServerReply } from '../server/client'
import { type Endpoint } from '../server/endpoints'
import { type Outcome, unanswered } from '../server/outcomes'
import { type ResponseBody } from '#/state/serverRecords'

export interface Ending<Answer> {
  actions: Action[]
  outcome: Outcome<Answer>
}

export interface RequestHandler<Request extends Action, Answer> {
  run(request: Request): SagaGenerator<Ending<Answer>>
  /** Ends the request when the handler itself breaks. */
  failure(request: Request): Action
}

type Creators = typeof AppActions & typeof HomeActions & typeof StartupActions & typeof UserActions
type StoreAction = ReturnType<Creators[keyof Creators]>

/** The action of this type, as its creator makes it. */
type ActionOf<Type> = Extract<StoreAction, { type: Type }>

/** Handlers by the type of the action that starts them. */
export type HandlerTable = {
  readonly [Type in StoreAction['type']]?: RequestHandler<ActionOf<Type>, unknown>
}

// ---- Endings ----

export function succeeded<Answer>(answer: Answer, ...actions: Action[]): Ending<Answer> {
  return { actions, outcome: { kind: 'success', answer } }
}

/** A time-out, too many requests, and a gateway that can't reach the server. */
const tryLater = [408, 429, 502, 503, 504]

/** False for what may not come from the server: a gateway's 403, 404 or 503, a hotel's sign-in page. */
function isServersWord({ status, said, sessionExpired, problem }: ServerReply<unknown>): boolean {
  if (status === undefined || sessionExpired || tryLater.includes(status)) return false
  if (status === 404 && said?.code === undefined) return false
  // So do some gateways answer a family that sends too much at once.
  if (status === 403 && said === undefined) return false
  return said !== undefined || problem !== 'UNEXPECTED_REPLY'
}

/** `message` is for the user. */
export function refused(message: string | undefined, ...actions: Action[]): Ending<never> {
  return { actions, outcome: { kind: 'refused', message } }
}

export function failed(reply: ServerReply<unknown>, ...actions: Action[]): Ending<never> {
  if (!isServersWord(reply)) return { actions, outcome: unanswered }
  const message = reply.said?.code === '10' ? reply.said.label : undefined
  // A 5xx is a refusal only when it comes with a reason for the user.
  const isServerFault = (reply.status ?? 0) >= 500 && message === undefined
  if (isServerFault) return { actions, outcome: { kind: 'unanswered', isServerFault } }
  return refused(message, ...actions)
}

/** The text of several failures for which the server gave none. */
export const somethingWentWrong = 'Something Went Wrong.Please try again later'

// ---- The common handler: one call, one outcome ----

/** The server named a record that it took. */
export const namesARecord = (said?: ResponseBody) => firstSuccessId(said) !== undefined

/** The server said anything but no. */
export const isAnswered = (said?: ResponseBody) => said !== undefined && !isRefused(said)

interface Form<Request, Body> extends CallOptions {
  /** What the phone does first, so that nothing is lost with this request. It may change the request. */
  prepare?: (request: Request) => Promise<Request>
  /** Asks the server again where its reply leaves the outcome open, and yields the reply that counts. */
  check?: (reply: ServerReply<Body>, request: Request) => SagaGenerator<ServerReply<Body>>
  /** Whether the server says that it did what was asked. Without it, anything but a refusal will do. */
  accepts?: (said: ResponseBody | undefined, request: Request) => boolean
  /** What the phone keeps of a request that the server accepted, before the store hears of it. */
  keep?: (request: Request) => Promise<unknown>
  /** Called as the request begins. What it returns keeps the answer, before the store hears of it. */
  receive?: (request: Request) => (body: Body) => Promise<unknown>
  /** The slice judges the body once more for its flags. */
  success: (body: Body, request: Request, reply: GoodReply<Body>) => Action | Action[]
  failure: (said: ResponseBody | undefined, request: Request) => Action
}

export function request<Request extends Action, Args, Body>(
  endpoint: Endpoint<Args, Body>,
  toArgs: (request: Request) => Args,
  form: Form<Request, Body>,
): RequestHandler<Request, Body> {
  const { prepare, accepts = (said) => !isRefused(said), keep, receive, success, failure } = form
  return {
    *run(given) {
      const action = prepare ? yield* call(prepare, given) : given
      const keepAnswer = receive?.(action)
      const first = yield* send(endpoint, toArgs(action), form)
      const reply = form.check ? yield* form.check(first, action) : first
      if (!reply.ok) return failed(reply, failure(reply.said, action))
      const isAccepted = accepts(reply.said, action)
      if (isAccepted && keep) yield* call(keep, action)
      if (isAccepted && keepAnswer) yield* call(keepAnswer, reply.data)
      const actions = [success(reply.data, action, reply)].flat()
      return isAccepted ? succeeded(reply.data, ...actions) : failed(reply, ...actions)
    },
    failure: (action) => failure(undefined, action),
  }
}

/** For endpoints that take nothing from the action. */
export const nothing = () => undefined

/** For endpoints that pick their values from the action by the same names. */
export const itself = <Request>(request: Request) => request
