import * as v from 'valibot'

import {
  type AddressCheckReply,
  type OptInRequest,
  type ProfileMother,
  type ProfileReply,
} from '#/state/serverRecords'

import { type ReplySchema, document, flag, maybe, record, row, text } from './checks'

export const profile: ReplySchema<ProfileReply> = document({
  mother: maybe(row<ProfileMother>({})),
  client: maybe(row<NonNullable<ProfileReply['client']>>({})),
})

export const optIn: ReplySchema<OptInRequest> = document({
  isOptedInForSms: v.fallback(flag, false),
  isOptedInForMail: v.fallback(flag, false),
  isOptedInForTesting: v.fallback(flag, false),
  phone: maybe(text),
  firstName: maybe(text),
  lastName: maybe(text),
  address: maybe(row<NonNullable<OptInRequest['address']>>({})),
})

const checkedAddress = record({
  AddressLineOne: maybe(text),
  AddressLineTwo: maybe(text),
  City: maybe(text),
  State: maybe(text),
  PostalCode: maybe(text),
})

export const addressCheck: ReplySchema<AddressCheckReply> = record({
  success: maybe(flag),
  suggestedAddress: maybe(checkedAddress),
  submittedAddress: maybe(checkedAddress),
  errorMessage: maybe(text),
})
