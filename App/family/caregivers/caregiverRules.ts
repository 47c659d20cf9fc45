import { t } from '#/i18n'
import { type CaregiverSchema, type StoredCaregiver } from '#/storage/records'

/** A caregiver's `role` is the place in this list, counted from 1. */
const relationships = [
  'father',
  'mother',
  'partner',
  'co_parent',
  'foster_parent',
  'grandfather',
  'grandmother',
  'family',
  'nanny',
  'au_pair',
  'midwife',
  'doula',
  'nurse',
  'doctor',
  'lactation_consultant',
  'daycare_provider',
  'guardian',
] as const

export const caregiverRelationships = () => relationships.map((key) => t(`caregivers.${key}`))

export const relationshipOf = (role: number): string | undefined =>
  caregiverRelationships()[role - 1]

export function statusText({ isDeleted, status }: CaregiverSchema): string {
  if (isDeleted) return t('caregivers.deleted')
  return t(status === 0 ? 'caregivers.waiting' : 'caregivers.active')
}

/** What the server answered when it was asked for its list. */
export interface Listing {
  listed: readonly string[]
  /** The ids of the sent rows at the time of asking. */
  sentBefore: readonly string[]
}

/**
 * The stored rows; once the server has answered, those of its list in its order, and after them what
 * it can't have known of.
 */
export function shownCaregivers(
  stored: readonly StoredCaregiver[],
  { listed, sentBefore }: Listing = { listed: [], sentBefore: [] },
): StoredCaregiver[] {
  const isNewer = ({ id, owner }: StoredCaregiver) =>
    !owner && !listed.includes(id) && !sentBefore.includes(id)
  return [
    ...listed.flatMap((id) => stored.filter((row) => row.id === id)),
    ...stored.filter(isNewer),
  ]
}
