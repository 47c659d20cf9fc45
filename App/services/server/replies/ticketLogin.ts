import * as v from 'valibot'

import { type CasTicketReply, type ForgotPasswordReply } from '#/state/serverRecords'

import { type ReplySchema, flag, maybe, record, text } from './checks'

/** The service wraps its JSON as the argument of a function call. */
const wrapped = v.pipe(
  text,
  v.regex(/grepTicket\('.*'\)/s),
  v.transform((call) => call.slice(call.indexOf("('") + 2, call.lastIndexOf("')"))),
  v.parseJson(),
)

export const ticket: ReplySchema<CasTicketReply> = v.pipe(
  wrapped,
  record({ ST: maybe(text), status: maybe(record({ message: maybe(text) })) }),
)

export const passwordChange = v.pipe(text, v.includes('grepStatus'))

/** Comes with or without the wrapping. */
export const forgotPassword: ReplySchema<ForgotPasswordReply> = v.pipe(
  v.union([wrapped, v.unknown()]),
  record({ status: maybe(record({ passwordForgotten: maybe(flag), message: maybe(text) })) }),
)
