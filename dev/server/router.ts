/**
 * How an endpoint is written: one line of a table, from a method and an address to a function that
 * returns the body of the reply. The address is the template that the app fills in, so its spans in
 * braces arrive as the function's arguments.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'

import type { ResponseBody } from '#/state/serverRecords'

import type { Faults } from './faults'
import type { Identity } from './identity'
import type { Store } from './store'
import type { Account } from './tables'
import type { Temper } from './temper'

export interface OpenCall {
  store: Store
  identity: Identity
  faults: Faults
  temper: Temper
  query: URLSearchParams
  /** The body as sent. */
  content: Buffer
  contentType: string
  /** The body as JSON; undefined when it isn't. */
  body: unknown
  /** Where the caller found the server, with a slash at the end. */
  origin: string
  request: IncomingMessage
  response: ServerResponse
}

export interface Call extends OpenCall {
  account: Account
}

/** A reply that isn't JSON. */
export class Content {
  constructor(
    readonly type: string,
    readonly data: Buffer | string,
  ) {}
}

/** Thrown to answer with an error. Its label is meant for the user. */
export class Refusal extends Error {
  readonly body: ResponseBody
  constructor(
    readonly status: number,
    label: string,
    body?: ResponseBody,
  ) {
    super(label)
    this.body = { code: '10', label, ...body }
  }
}

type Answer<AnyCall> = (call: AnyCall, ...spans: string[]) => object | Promise<object>

/** For signed-in users; the key is a method and an address. */
export type Routes = Record<string, Answer<Call>>
/** For everybody. */
export type OpenRoutes = Record<string, Answer<OpenCall>>

function compile<AnyCall>(tables: Record<string, Answer<AnyCall>>[]) {
  return tables.flatMap(Object.entries<Answer<AnyCall>>).map(([key, answer]) => {
    const address = key.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/\{[^}]*\}/g, '([^/]+)')
    return { pattern: new RegExp(`^${address}$`), answer }
  })
}

export function createRouter(openRoutes: OpenRoutes[], routes: Routes[]) {
  const open = compile(openRoutes)
  const closed = compile(routes)

  /** `signedIn` is asked only for a route that needs an account; it throws when there is none. */
  return (call: OpenCall, address: string, signedIn: () => Account) => {
    const key = `${call.request.method} ${address}`
    for (const { pattern, answer } of open) {
      const spans = pattern.exec(key)?.slice(1).map(decodeURIComponent)
      if (spans) return answer(call, ...spans)
    }
    const account = signedIn()
    for (const { pattern, answer } of closed) {
      const spans = pattern.exec(key)?.slice(1).map(decodeURIComponent)
      if (spans) return answer({ ...call, account }, ...spans)
    }
    throw new Refusal(404, 'There is nothing at this address.')
  }
}
