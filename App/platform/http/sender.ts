/** The part of the HTTP client that phones, browser and tests have in common. */
import { create, type ApisauceConfig } from 'apisauce'

import { type Http, type Upload } from './types'

export function createSender(
  config: Omit<ApisauceConfig, 'baseURL'>,
  toForm: (upload: Upload) => FormData | Promise<FormData>,
): Http['send'] {
  const connection = create({ ...config, baseURL: undefined })

  return async ({ method, url, headers, body, upload, ...limits }) => {
    try {
      const data = upload ? await toForm(upload) : body
      const reply = await connection.any<unknown>({ method, url, headers, data, ...limits })
      return {
        ok: reply.ok,
        status: reply.status ?? undefined,
        problem: reply.problem ?? undefined,
        data: reply.data === null || reply.data === '' ? undefined : reply.data,
      }
    } catch {
      // An unreadable file, or a request that the system refuses to make.
      return { ok: false, problem: 'UNSENDABLE' }
    }
  }
}
