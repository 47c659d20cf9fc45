import { createSender } from './sender'
import { type Http, type Upload } from './types'

export type { Http, HttpReply, HttpRequest, Upload } from './types'

async function toForm({ file, fields }: Upload): Promise<FormData> {
  const picture = await (await fetch(file.uri)).blob()
  const form = new FormData()
  form.append('file', new Blob([picture], { type: file.type }), file.name)
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  return form
}

export const http: Http = {
  send: createSender({}, toForm),

  /** Reaches the cookies that scripts may see; the server ends a session cookie at sign-out. */
  async clearCookies() {
    for (const cookie of document.cookie.split('; ')) {
      document.cookie = `${cookie.split('=')[0]}=; path=/; max-age=0`
    }
  },
}
