/** Caregivers of the user's own family, and the families that the user joined as a caregiver. */
import { t } from '#/i18n'

import { type Failure, expectOne, orElse, orFailure } from './failure'
import { mergeFromServer } from './merge'
import { readRecords } from './reads'
import {
  type AddBaby,
  type FamilyMember,
  type OwnerSchema,
  type StoredCaregiver,
  type StoredChanges,
  type UserChanges,
} from './records'
import { markMoment, noteChange } from './underway'
import { deleteRecords, saveLocal } from './writes'

type CaregiverChange = UserChanges['CaregiverSchema']

/** Kept for the maker, who named it; the app doesn't use it yet. */
export function addCaregiver(caregiver: CaregiverChange): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('CaregiverSchema', [caregiver]), 'error')
}

/** Kept for the maker, who named it; the app doesn't use it yet. */
export function updateCaregiver(caregiver: CaregiverChange): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('CaregiverSchema', [caregiver]))
}

/** The server's list. Caregivers that it doesn't name stay, and so do unsent changes. */
export function saveAllCaregiver(
  _database: unknown,
  caregivers: readonly CaregiverChange[],
  askedAt = markMoment(),
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('CaregiverSchema', caregivers, askedAt))
}

export function deleteCaregiverFromDb(id: string): Promise<Failure | undefined> {
  noteChange(id)
  return orFailure(() => expectOne(deleteRecords('CaregiverSchema', { id })))
}

export function getCaregiverList(): Promise<StoredCaregiver[]> {
  return orElse([], () => readRecords('CaregiverSchema'))
}

export function saveOwnerProfile(
  owners: readonly StoredChanges['OwnerSchema'][] | null | undefined,
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('OwnerSchema', owners ?? [], markMoment()), 'error')
}

export function saveOwnerFamilyData(
  members: readonly StoredChanges['OwnerFamilySchema'][],
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('OwnerFamilySchema', members, markMoment()))
}

export function getOwnerList(): Promise<OwnerSchema[]> {
  return orElse([], () => readRecords('OwnerSchema'))
}

/** What an entry has that doesn't come from a caregiver's record. */
const plain = { familyId: '', avatar: '', enable: false }

async function listMembers(baby: Pick<AddBaby, 'memberId'>): Promise<FamilyMember[]> {
  const [[profile], owners, members, caregivers] = await Promise.all([
    readRecords('UserMotherProfile'),
    readRecords('OwnerSchema', { id: baby.memberId ?? '' }),
    readRecords('OwnerFamilySchema', { ownerId: baby.memberId ?? '' }),
    readRecords('CaregiverSchema', { status: 1 }),
  ])
  if (!profile) return []
  const me = profile.mother?.memberId ?? ''
  const isMine = baby.memberId === me
  const ownName = t('caregivers.me')

  const joined: FamilyMember[] = [
    ...owners.map(({ id, name }) => ({
      ...plain,
      id,
      memberId: id,
      name,
      owner: true,
      isMom: true,
      isDeleted: false,
    })),
    ...members
      .filter(({ id, ownerId }) => id !== ownerId)
      .map((member) => ({ ...plain, ...member, memberId: member.id, owner: false, isMom: false })),
  ]
  const own: FamilyMember[] = caregivers
    .filter(({ owner }) => isMine || owner)
    // The user comes first, in whichever order the rows were stored.
    .sort((one, other) => Number(other.owner) - Number(one.owner))
    .map(({ isSync, username, ...caregiver }) => ({
      ...caregiver,
      name: caregiver.owner ? ownName : caregiver.name,
      isMom: caregiver.memberId === baby.memberId,
      enable: false,
    }))
  const alone: FamilyMember = {
    ...plain,
    id: profile.mother?.currentBabyClientId ?? '',
    memberId: me,
    name: ownName,
    owner: isMine,
    isMom: isMine,
    isDeleted: false,
  }
  return [...joined, ...(own.length > 0 ? own : [alone])]
}

/** The accounts whose entries are shown for a baby. */
export function getMemberList(
  baby: Pick<AddBaby, 'memberId'> | null | undefined,
): Promise<FamilyMember[]> {
  return orElse([], async () => (baby ? listMembers(baby) : []))
}
