import * as v from 'valibot'

import {
  type AddressCheckReply,
  type OptInRequest,
  type ProfileMother,
  type ProfileReply,
} from '#/state/serverRecords'

import {
  type ReplySchema,
  document,
  flag,
  maybe,
  number,
  record,
  row,
  text,
  textOfId,
} from './checks'

export const profile: ReplySchema<ProfileReply> = document({
  mother: maybe(row<ProfileMother>({})),
  client: maybe(row<NonNullable<ProfileReply['client']>>({})),
})

const line = v.optional(v.fallback(textOfId, ''), '')
/** In New England they begin with a 0, which a number loses. */
const zip = v.union([
  text,
  v.pipe(
    number,
    v.transform((digits) => String(digits).padStart(5, '0')),
  ),
])

export const optIn: ReplySchema<OptInRequest> = document({
  isOptedInForSms: v.fallback(flag, false),
  isOptedInForMail: v.fallback(flag, false),
  isOptedInForTesting: v.fallback(flag, false),
  phone: maybe(textOfId),
  firstName: maybe(text),
  lastName: maybe(text),
  address: maybe(
    record({
      streetAddress1: line,
      streetAddress2: line,
      city: line,
      stateAbbrev: line,
      postalCode: v.optional(v.fallback(zip, ''), ''),
    }),
  ),
})

const checkedAddress = record({
  AddressLineOne: maybe(textOfId),
  AddressLineTwo: maybe(textOfId),
  City: maybe(text),
  State: maybe(text),
  PostalCode: maybe(zip),
})

export const addressCheck: ReplySchema<AddressCheckReply> = record({
  success: maybe(flag),
  suggestedAddress: maybe(checkedAddress),
  submittedAddress: maybe(checkedAddress),
  errorMessage: maybe(text),
})
