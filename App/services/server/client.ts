/** Sends one request of the endpoint table and judges what kind of reply came back. */
import * as v from 'valibot'

import { crashReports } from '#/platform/crashReports'
import { http, type HttpReply } from '#/platform/http'

import { withoutPersonalData } from './addresses'
import { type Endpoint } from './endpoints'
import { type ApiResponse, type ResponseBody, type ServerConfig } from './records'
import { responseBody } from './replies'

/** Milliseconds. A caller that watches the time itself switches this limit off with 0. */
const transportTimeout = 12000

const headers = {
  'Cache-Control': 'no-cache',
  'Content-Type': 'application/json',
  accept: 'application/json',
}

export interface ServerReply<Body> extends ApiResponse<Body> {
  /** What the server said in place of what was asked for. */
  refusal?: ResponseBody
  /** The request counts as not made: it can be repeated in a new session. */
  sessionExpired?: boolean
}

function log(url: string, { status = null, problem = null }: HttpReply): void {
  const lines = `REQUEST to ${withoutPersonalData(url)}:\nStatus:${status}\nProblem:${problem}`
  console.log(lines)
  crashReports.log(lines)
}

/** Never rejects. A request that can't be addressed is not sent. */
export async function callServer<Args, Body>(
  endpoint: Endpoint<Args, Body>,
  config: ServerConfig,
  args: Args,
  timeout = transportTimeout,
): Promise<ServerReply<Body>> {
  const { method, body, upload } = endpoint
  let url: string
  try {
    url = endpoint.address(config, args)
  } catch {
    return { ok: false, problem: 'NO_ADDRESS' }
  }
  const reply = await http.send({
    method,
    url,
    timeout,
    ...(upload
      ? { headers: { ...headers, 'Content-Type': 'multipart/form-data' }, upload: upload(args) }
      : { headers, body: body?.(args) }),
  })
  log(url, reply)
  return judge(endpoint, reply)
}

function judge<Args, Body>(endpoint: Endpoint<Args, Body>, reply: HttpReply): ServerReply<Body> {
  const { status, problem } = reply
  const said = v.safeParse(responseBody, reply.data)
  const refusal = said.success ? said.output : undefined
  if (refusal?.message === 'Session timeout!' || refusal?.status === 401) {
    return { ok: false, status, problem, refusal, sessionExpired: true }
  }
  if (!reply.ok) return { ok: false, status, problem, refusal }
  const asked = v.safeParse(endpoint.reply, reply.data)
  return asked.success
    ? { ok: true, status, data: asked.output }
    : { ok: false, status, problem: 'UNEXPECTED_REPLY', refusal }
}
