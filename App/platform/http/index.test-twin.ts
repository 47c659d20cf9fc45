/**
 * Real requests for unit tests, by way of Node. The test says which server the page came from, as
 * relative addresses belong to it. The cookies of that one server are kept as phones and browsers do:
 * as soon as a reply begins, whatever its status and whoever still waits for it.
 */
import { readFile } from 'node:fs/promises'
import { type ClientRequest, type IncomingMessage, request, type RequestOptions } from 'node:http'

import nodeAxios from 'axios/dist/node/axios.cjs'

import { createSender } from './sender'
import { type Http, type Upload } from './types'

export type { Http, HttpReply, HttpRequest, Upload } from './types'

let origin = 'http://127.0.0.1'
const cookies = new Map<string, string>()

/** Opens the app as a page of this server, without cookies. */
export function openPageOf(address: string): void {
  origin = address
  cookies.clear()
}

export function keepCookies({ headers }: Pick<IncomingMessage, 'headers'>): void {
  for (const line of headers['set-cookie'] ?? []) {
    const [, name, value] = /^([^=]+)=([^;]*)/.exec(line) ?? []
    if (!name) continue
    if (!value || /max-age=0|expires=thu, 01 jan 1970/i.test(line)) cookies.delete(name)
    else cookies.set(name, value)
  }
}

const transport = {
  request: (options: RequestOptions, onReply: (reply: IncomingMessage) => void): ClientRequest =>
    request(options, onReply).prependListener('response', keepCookies),
}

/** Its adapter can be replaced by one that plays a network. */
export const axiosInstance = nodeAxios.create({ adapter: 'http', transport })

axiosInstance.interceptors.request.use((config) => {
  config.url = new URL(config.url ?? '', origin).href
  config.headers.set('Cookie', [...cookies].map((cookie) => cookie.join('=')).join('; '))
  return config
})

/** The picture is a file of this machine, or stands in its address: "data:image/jpeg;base64,...". */
async function toForm({ file, fields }: Upload): Promise<FormData> {
  const [, encoded] = /^data:.*;base64,(.*)$/.exec(file.uri) ?? []
  const picture = encoded ? Buffer.from(encoded, 'base64') : await readFile(new URL(file.uri))
  const form = new FormData()
  form.append('file', new Blob([picture], { type: file.type }), file.name)
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  return form
}

export const http: Http = {
  send: createSender({ axiosInstance }, toForm),
  async clearCookies() {
    cookies.clear()
  },
}
