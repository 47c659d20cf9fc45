/** The forms that a row of the table of endpoints takes. */
import { type HttpRequest, type Upload } from '#/platform/http'
import { type ImageFile, type TrackingBatch } from '#/state/serverRecords'

import { type Address, segment, template } from '../addresses'
import * as replies from '../replies'
import { type ReplySchema } from '../replies'

export interface Endpoint<Args, Body> {
  method: HttpRequest['method']
  address: Address<Args>
  reply: ReplySchema<Body>
  body?: (args: Args) => unknown
  upload?: (args: Args) => Upload
  /** The ids of records that the phone keeps too, for uploads. */
  uploads?: (args: Args) => string[]
  /** The user name in a reply that says whose session it is. */
  owner?: (body: Body) => string | null | undefined
}

/** Where nothing else is said, the argument itself is the body, and the server says what it took. */
export function post<Args>(address: Address<Args>, body: (args: Args) => unknown = (args) => args) {
  return { method: 'POST', address, body, reply: replies.acknowledgement } as const
}

export const idsOf = (records: readonly { id: string }[]) => records.map(({ id }) => id)

export function postEntries(address: Address<TrackingBatch>) {
  return { ...post(address), uploads: ({ trackings }: TrackingBatch) => idsOf(trackings) }
}

export function get<Args, Body>(address: Address<Args>, reply: ReplySchema<Body>) {
  return { method: 'GET', address, reply } as const
}

export function remove<Args>(address: Address<Args>, body?: (args: Args) => unknown) {
  return { method: 'DELETE', address, body, reply: replies.acknowledgement } as const
}

/** Any reply counts as success, also `true` or "OK". */
export function postForAnyReply<Args>(address: Address<Args>, body?: (args: Args) => unknown) {
  return { ...post(address, body), reply: replies.anyAcknowledgement }
}

export function picture(
  method: 'POST' | 'PUT',
  key: 'babyPicture' | 'caregiverAvatar' | 'trackingPicture',
) {
  return {
    method,
    address: template(key, ({ id }: PictureUpload) => [segment(id)]),
    upload: ({ imgFile }: PictureUpload): Upload => ({
      file: {
        uri: imgFile.uri,
        type: 'image/jpeg',
        name: /\/([^/]*)$/.exec(imgFile.uri)?.[1],
      },
      fields: { contenttype: 'multipart/form-data' },
    }),
    reply: replies.anyAcknowledgement,
  } as const
}

interface PictureUpload {
  /** The id under which the picture is kept, or that of its baby. */
  id: string
  imgFile: ImageFile
}
