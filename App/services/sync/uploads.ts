/** What the server is sent of a record that was saved on the phone alone. */
import { GlobalConstants } from '#/shell/constants'
import { languageCode } from '#/shell/locale'
import {
  type BabyUpload,
  type CaregiverUpsert,
  type MilkInventoryUpload,
  type ProfileMother,
  type ProfileReply,
  type ProfileUpdate,
  type TrackingUpload,
} from '#/state/serverRecords'
import {
  type AddBaby,
  type Tracking,
  type UserMotherProfile,
  type VirtualFreezerSchema,
} from '#/storage/records'

/** Left out means not given. */
export function toBabyUpload(baby: AddBaby): BabyUpload {
  const { babyId, name, birthday, gender, birthWeight, birthHeight, memberId } = baby
  return {
    babyId,
    name: name ?? '',
    birthday,
    ...(birthHeight && { birthHeight }),
    ...(birthWeight && { birthWeight }),
    ...(gender && { gender }),
    ...(memberId && { memberId }),
  }
}

/** Without `avatar` the caregiver has no picture. */
export function toCaregiverUpsert({ id, name, role, avatar }: CaregiverUpsert): CaregiverUpsert {
  return { id, name, role, ...(avatar && { avatar }) }
}

/** Until the user touches a switch, all of them are on. */
export const allNotifications: ProfileUpdate['client']['notifications'] = {
  breastfeeding: true,
  diaper: true,
  pumpMissingMilkVolume: true,
  pumpSessionComplete: true,
  pumpSessionTimeout: true,
  pumping: true,
  weight: true,
}

export function toProfileUpdate(
  mother: ProfileMother,
  client: UserMotherProfile['client'],
): ProfileUpdate {
  return {
    client: { notifications: client?.notifications ?? allNotifications },
    mother: {
      timezone: mother.timezone ?? undefined,
      name: mother.name ?? '',
      country: mother.country ?? undefined,
      backToWorkStatus: mother.backToWorkStatus ?? undefined,
      backToWorkDate: mother.backToWorkDate ?? undefined,
      analyticsOptout: mother.analyticsOptout ?? true,
      units: mother.units ?? undefined,
      isOptedInForEmail: mother.isOptedInForEmail ?? undefined,
      isOptedInForTesting: mother.isOptedInForTesting ?? undefined,
    },
  }
}

/** With what only the server keeps of it: that would be lost, since an update replaces the whole. */
export function toWholeProfile(
  { mother, client }: Pick<UserMotherProfile, 'client'> & { mother: ProfileMother },
  onServer: ProfileReply | undefined,
): ProfileUpdate {
  const update = toProfileUpdate(mother, client)
  const known = onServer?.mother
  return {
    ...update,
    mother: {
      ...update.mother,
      locale: known?.locale || languageCode(),
      memberId: mother.memberId ?? undefined,
      birthDate: mother.birthDate ?? undefined,
      incompleteProfile: mother.incompleteProfile,
      isOptedInForSms: known?.isOptedInForSms ?? undefined,
      isOptedInForMail: known?.isOptedInForMail ?? undefined,
    },
  }
}

export function toContractionUpload(entry: Tracking): TrackingUpload {
  const { id, trackAt, quickTracking, remark, confirmed } = entry
  const { durationTotal, frequency, painLevel } = entry
  return {
    id,
    trackingType: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
    trackAt,
    quickTracking,
    remark,
    confirmed,
    durationTotal,
    frequency,
    painLevel,
  }
}

type OwnNotes = 'isSync' | 'userId' | 'isDeleted' | 'statusFlags'

/** Only the phone needs to know these of a record. */
function withoutNotes<Properties extends { [Note in OwnNotes]?: unknown }>(
  properties: Properties,
): Omit<Properties, OwnNotes> {
  const { isSync, userId, isDeleted, statusFlags, ...shared } = properties
  return shared
}

/** A pump's first record and its first rhythm are 0; an entry without them has -1. */
const alwaysSent = ['remark', 'isBadSession', 'quickTracking', 'pumpRecordId', 'devicePattern']

const isBlank = (value: unknown) =>
  value === '' || value === 0 || value === false || (Array.isArray(value) && value.length === 0)

/** An entry goes without the properties that say nothing about it. */
export function toEntryUpload({ id, trackingType, trackAt, ...rest }: Tracking): TrackingUpload {
  const { inventory, ...properties } = withoutNotes(rest)
  const given = Object.entries(properties).filter(
    ([name, value]) => alwaysSent.includes(name) || !isBlank(value),
  )
  // A server may take the copy for the container itself, and put it back into the stock.
  const isMilkGone = inventory?.createdFrom === id && (inventory.isConsumed || inventory.isDeleted)
  return {
    id,
    trackingType,
    trackAt,
    ...Object.fromEntries(given),
    ...(inventory && !isMilkGone && { inventory: withoutNotes(inventory) }),
  }
}

export function toMilkUpload(container: VirtualFreezerSchema): MilkInventoryUpload {
  const { id, trackingMethod, trackAt, location, tray, containerType, number } = container
  const { amount, unit, createdFrom, isConsumed, consumedBy, consumedAt } = container
  const { isExpired, expireAt, movedAt } = container
  return {
    id,
    trackingMethod,
    trackAt,
    location,
    tray,
    containerType,
    number,
    amount,
    unit,
    createdFrom,
    isConsumed,
    consumedBy,
    consumedAt,
    isExpired,
    expireAt,
    movedAt,
  }
}
