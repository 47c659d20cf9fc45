/*
 * Sends requests through the shared sender, with gzip asked for in a header and uploads turned
 * into a form that names the file by its address. Cookies are cleared through React Native's
 * networking module.
 */
import { Networking } from 'react-native'

import { createSender } from './sender'
import { type Http, type Upload } from './types'

export type { Http, HttpReply, HttpRequest, Upload } from './types'

/** The system reads the file by itself while it sends the form. */
function toForm({ file, fields }: Upload): FormData {
  const form = new FormData()
  form.append('file', file)
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  return form
}

export const http: Http = {
  send: createSender({ headers: { 'Accept-Encoding': 'gzip' } }, toForm),
  clearCookies: () => new Promise((resolve) => Networking.clearCookies(() => resolve())),
}
