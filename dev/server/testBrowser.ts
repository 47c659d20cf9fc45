/** For tests: one phone or browser with cookies of its own. Redirections are left to the caller. */
import { type IncomingHttpHeaders, request } from 'node:http'
import { buffer } from 'node:stream/consumers'

export interface Reply {
  /** 0: the connection broke. */
  status: number
  headers: IncomingHttpHeaders
  content: Buffer
  text: string
}

interface Sent {
  method?: string
  /** An object goes as JSON, form fields as a form, anything else as it is. */
  body?: object | URLSearchParams | Buffer
  type?: string
  /** The address of the page that sends it. */
  origin?: string
}

export function createBrowser(server: string, cookie = '') {
  const cookies = new Map([cookie.split('=')].map(([name = '', value = '']) => [name, value]))

  return (address: string, { body, method = body ? 'POST' : 'GET', type, origin }: Sent = {}) =>
    new Promise<Reply>((resolve) => {
      const isForm = body instanceof URLSearchParams
      const call = request(new URL(address, server), {
        method,
        headers: {
          ...(origin && { origin }),
          cookie: [...cookies].map(([name, value]) => `${name}=${value}`).join('; '),
          'content-type':
            type ?? (isForm ? 'application/x-www-form-urlencoded' : 'application/json'),
        },
      })
      call.on('error', () => resolve({ status: 0, headers: {}, content: Buffer.of(), text: '' }))
      call.on('response', async (response) => {
        for (const set of response.headers['set-cookie'] ?? []) {
          const [, name = '', value = ''] = /^([^=]*)=([^;]*)/.exec(set) ?? []
          cookies.set(name, value)
        }
        const { statusCode: status = 0, headers } = response
        const content = await buffer(response)
        resolve({ status, headers, content, text: content.toString() })
      })
      call.end(Buffer.isBuffer(body) ? body : isForm ? String(body) : JSON.stringify(body))
    })
}

export type Browser = ReturnType<typeof createBrowser>
