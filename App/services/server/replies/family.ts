/** Babies and caregivers. */
import * as v from 'valibot'

import { dayAsWritten } from '#/shell/dates'
import {
  type BabiesReply,
  type CaregiverFamilyReply,
  type CaregiversReply,
  type FamilyBaby,
  type TimeSlicesReply,
} from '#/state/serverRecords'
import {
  type AddBaby,
  type CaregiverSchema,
  type OwnerFamilySchema,
  type OwnerSchema,
  type Timeline,
} from '#/storage/records'

import { type ReplySchema, document, listOf, maybe, record, storedRow, text } from './checks'

/** A birthday is a day, also where a server adds midnight in UTC to it. */
const baby = v.pipe(
  storedRow<AddBaby>('AddBaby', { babyId: text, birthday: text }),
  v.transform((given) => ({ ...given, birthday: dayAsWritten(given.birthday) })),
)

/** A baby that is marked as deleted counts as not listed. Stored, it would look like a deletion to send. */
export const babies: ReplySchema<BabiesReply> = document({
  babies: v.pipe(
    listOf(baby),
    v.filterItems(({ isDeleted }) => !isDeleted),
  ),
})

/** What a server may say in place of an empty list of babies. */
export const noBabies = v.union([
  document({ babies: v.null() }),
  v.strictObject({ code: v.literal('00') }),
])

/** Passes as it came, but must not be empty. */
export const picture = v.nonNullish(v.unknown())

export const timeSlices: ReplySchema<TimeSlicesReply> = document({
  timeSlices: listOf(
    storedRow<Timeline>('Timeline', { startDate: text, endDate: text, url: text }),
  ),
})

/** One without a picture need not have an `avatar`. She may have had one before. */
export const caregivers: ReplySchema<CaregiversReply> = listOf(
  v.pipe(
    storedRow<CaregiverSchema>('CaregiverSchema', { id: text }),
    v.transform((caregiver) => ({ ...caregiver, avatar: caregiver.avatar ?? '' })),
  ),
)

/** Here the server may name a baby by `id` instead of `babyId`. */
const familyBaby: ReplySchema<FamilyBaby> = v.pipe(
  record({ id: maybe(text), babyId: maybe(text), memberId: maybe(text) }),
  v.transform((baby) => ({ ...baby, id: baby.babyId ?? baby.id ?? '' })),
  v.check((baby) => baby.id !== ''),
)

export const caregiverFamily: ReplySchema<CaregiverFamilyReply> = document({
  babies: maybe(listOf(familyBaby)),
  caregiverOwners: maybe(listOf(storedRow<OwnerSchema>('OwnerSchema', { id: text }))),
  caregiverFamilyMembers: maybe(
    listOf(storedRow<OwnerFamilySchema>('OwnerFamilySchema', { id: text })),
  ),
})
