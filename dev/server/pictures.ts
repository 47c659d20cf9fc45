/** Picture files: of babies, caregivers and entries, all kept by their id. */
import { interfaceUrls as urls } from './config'
import { familyOf } from './family'
import { confirmed } from './replies'
import { type Call, Content, Refusal, type Routes } from './router'
import { samplePicture } from './samples/samplePicture'

/**
 * Takes an image out of a multipart body, recognises its type by its first bytes and keeps it as
 * base64 under the id from the address. Showing a picture decodes it again, or draws a sample when
 * the record has no base64. Both directions let in only the family of the picture's memberId.
 */
const signatures = { 'image/jpeg': 'ffd8ff', 'image/png': '89504e47', 'image/webp': '52494646' }

/** The part called "file" of a multipart form. */
function uploadedFile({ content, contentType }: Call): Buffer {
  const boundary = /boundary="?([^";]+)/.exec(contentType)?.[1]
  const head = content.indexOf('name="file"')
  // Without a blank line after the part's headers indexOf gives -1, so start becomes 3; hence the
  // check for less than 4.
  const start = content.indexOf('\r\n\r\n', head) + 4
  const end = content.indexOf(`\r\n--${boundary}`, start)
  if (!boundary || head < 0 || start < 4 || end < 0) throw new Refusal(400, 'There is no file.')
  return content.subarray(start, end)
}

function storePicture(call: Call, id: string) {
  const { store, account } = call
  const file = uploadedFile(call)
  // Four bytes make eight hex digits. A file that begins with ffd8ffe0 matches the three bytes for
  // JPEG.
  const signature = file.toString('hex', 0, 4)
  const type = Object.entries(signatures).find(([, start]) => signature.startsWith(start))?.[0]
  if (!type) throw new Refusal(400, 'This file is not a picture.')
  const known = store.get('pictures', id)
  // Somebody in the family may replace a picture, and it then carries the memberId of the new
  // uploader.
  if (known && !familyOf(store, account).includes(known.memberId)) {
    throw new Refusal(403, 'This picture belongs to somebody else.')
  }
  store.put('pictures', { id, memberId: account.id, type, base64: file.toString('base64') })
  return confirmed(id)
}

export function storeWithAnyReply(call: Call, id: string) {
  return call.temper.anySuccess(storePicture(call, id))
}

function showPicture({ store, account }: Call, id: string) {
  const picture = store.get('pictures', id)
  // A stranger's picture gets the same reply as a missing one.
  if (!picture || !familyOf(store, account).includes(picture.memberId)) {
    throw new Refusal(404, 'There is no such picture.')
  }
  const { type = 'image/png', base64, sample = '' } = picture
  return base64 ? new Content(type, Buffer.from(base64, 'base64')) : samplePicture(sample)
}

export const pictureRoutes: Routes = {
  [`GET ${urls.babyPicture}`]: showPicture,
  [`GET ${urls.trackingPicture}`]: showPicture,
  [`GET ${urls.caregiverAvatar}`]: showPicture,
  [`POST ${urls.trackingPicture}`]: storeWithAnyReply,
  [`PUT ${urls.trackingPicture}`]: storeWithAnyReply,
  [`POST ${urls.caregiverAvatar}`]: storePicture,
  [`PUT ${urls.caregiverAvatar}`]: storePicture,
}
