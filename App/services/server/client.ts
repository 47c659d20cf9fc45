/** Sends one request of the endpoint table and judges what kind of reply came back. */
import * as v from 'valibot'

import { crashReports } from '#/platform/crashReports'
import { http, type HttpReply } from '#/platform/http'
import { beginUpload } from '#/storage/underway'

import { withoutPersonalData } from './addresses'
import { type Endpoint } from './endpoints'
import { type ResponseBody, type ServerConfig } from '#/state/serverRecords'
import { plainAnswer, responseBody } from './replies'

/** Milliseconds. A caller that watches the time itself switches this limit off with 0. */
const transportTimeout = 12000

const headers = {
  'Cache-Control': 'no-cache',
  'Content-Type': 'application/json',
  accept: 'application/json',
}

interface ReplyBasics {
  /** Missing when no reply arrived. */
  status?: number
  /** Kind of the failure. */
  problem?: string
  /** What the body says about the request itself, also when it isn't what was asked for. */
  said?: ResponseBody
  /** The request counts as not made: it can be repeated in a new session. */
  sessionExpired?: boolean
  /** The session is that of another account. */
  isOfAnother?: boolean
}

export interface GoodReply<Body> extends ReplyBasics {
  ok: true
  data: Body
}

export type ServerReply<Body> = GoodReply<Body> | (ReplyBasics & { ok: false })

function log(url: string, { status, problem }: HttpReply): void {
  const lines = [
    `REQUEST to ${withoutPersonalData(url)}:`,
    `Status:${status ?? null}`,
    `Problem:${problem ?? null}`,
  ].join('\n')
  console.log(lines)
  crashReports.log(lines)
}

/** Never rejects. A request that can't be addressed is not sent. */
export async function callServer<Args, Body>(
  endpoint: Endpoint<Args, Body>,
  config: ServerConfig,
  args: Args,
  timeout = transportTimeout,
  signal?: AbortSignal,
): Promise<ServerReply<Body>> {
  const { method, body, upload } = endpoint
  let url: string
  try {
    url = endpoint.address(config, args)
  } catch {
    return { ok: false, problem: 'NO_ADDRESS' }
  }
  const endUpload = beginUpload(endpoint.uploads?.(args) ?? [])
  const reply = await http.send({
    method,
    url,
    timeout,
    signal,
    ...(upload
      ? { headers: { ...headers, 'Content-Type': 'multipart/form-data' }, upload: upload(args) }
      : { headers, body: body?.(args) }),
  })
  endUpload()
  log(url, reply)
  return judge(endpoint, reply)
}

function judge<Args, Body>(endpoint: Endpoint<Args, Body>, reply: HttpReply): ServerReply<Body> {
  const { ok, status, problem, data } = reply
  const statement = v.safeParse(responseBody, data)
  const said = statement.success ? statement.output : undefined
  if (said?.message === 'Session timeout!' || said?.status === 401) {
    return { ok: false, status, problem, said, sessionExpired: true }
  }
  if (!ok) return { ok, status, problem, said }
  const asked = v.safeParse(endpoint.reply, data)
  return asked.success
    ? { ok, status, said: said ?? (v.is(plainAnswer, data) ? {} : undefined), data: asked.output }
    : { ok: false, status, said, problem: 'UNEXPECTED_REPLY' }
}
