/** Replies that say whether the server took something. */
import * as v from 'valibot'

import { type ResponseBody } from '#/state/serverRecords'

import { type ReplySchema, listOf, maybe, number, record, text, textOfId } from './checks'

export const responseBody: ReplySchema<ResponseBody> = record({
  code: maybe(textOfId),
  label: maybe(text),
  message: maybe(text),
  successIds: maybe(listOf(textOfId)),
  successId: maybe(textOfId),
  errorMessages: maybe(v.array(v.unknown())),
  status: maybe(number),
})

/** An empty body says nothing, and is left to the reader. */
export const acknowledgement = v.optional(responseBody)

/** Such as `true` or "OK". A web page is no answer of the server: a hotel's sign-in sends one too. */
export const plainAnswer = v.union([
  v.literal(true),
  number,
  v.array(v.unknown()),
  v.pipe(text, v.regex(/^[^<]+$/)),
])

/** For requests where any reply counts as success. A plain one becomes a body without a code. */
export const anyAcknowledgement: ReplySchema<ResponseBody | undefined> = v.union([
  acknowledgement,
  v.pipe(
    plainAnswer,
    v.transform(() => ({})),
  ),
])

/** The identity provider answers a sign-out with some page. */
export const anything = maybe(responseBody)
