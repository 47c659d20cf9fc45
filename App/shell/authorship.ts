/** Who made an entry, and what that means for whoever looks at it. */
import { GlobalConstants, type UserRole } from '#/shell/constants'
import { oneHour, toDate } from '#/shell/dates'
import { type Tracking } from '#/storage/records'

export interface Viewer {
  /** Missing until the profile is known. */
  memberId: string | null | undefined
  role: UserRole | ''
  /** The account that owns the selected baby. */
  babyOwner: string | null | undefined
}

/** The mark on an entry that somebody else of the family made. */
export function authorBadge(entry: Tracking, viewer: Viewer): 'mother' | 'caregiver' | undefined {
  const { memberId, role, babyOwner } = viewer
  if (entry.isMother || !entry.memberId || entry.memberId === memberId) return undefined
  if (role === GlobalConstants.MOTHER) return 'caregiver'
  if (role === GlobalConstants.CAREGIVER || role === GlobalConstants.MOTHER_AND_CAREGIVER) {
    return entry.memberId === babyOwner ? 'mother' : 'caregiver'
  }
  return undefined
}

/**
 * The baby's owner may change every entry, anyone else her own ones of the last 24 hours. An entry
 * that the server has yet to take is new, and one can seem to come from the hour ahead where clocks
 * differ.
 */
export function isEditable(entry: Tracking, viewer: Viewer, now: number): boolean {
  const { memberId, babyOwner } = viewer
  if (!memberId) return false
  if (memberId === babyOwner) return true
  const age = entry.createdAt ? now - toDate(entry.createdAt).getTime() : 0
  return entry.memberId === memberId && age > -oneHour && age < 24 * oneHour
}
