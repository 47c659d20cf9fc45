/** The signed-in user's profile, the baby's journey, and what goes when an account leaves the phone. */
import { type SqlStatement } from '#/platform/database'

import { readRows } from './cells'
import { type Failure, orElse, orFailure } from './failure'
import { readRecords } from './reads'
import {
  type MotherProfileSchema,
  type RecordType,
  type StoredChanges,
  type UserChanges,
  type UserMotherProfile,
} from './records'
import { tables } from './tables'
import { upsert } from './upsert'
import { isSent } from './versions'
import { saveLocal, write } from './writes'

/**
 * The user's change of the profile, yet to be sent; one that the server has accepted goes through `saveAccepted`.
 * A profile that was downloaded goes through `mergeFromServer`, so that it can't undo an unsent change.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function saveMotherProfile(
  _database: unknown,
  profile: UserChanges['UserMotherProfile'],
): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('UserMotherProfile', [profile]))
}

/** The user's change of some of her details, yet to be sent. Rejects when the phone can't write. */
export async function changeMotherProfile(changes: Partial<MotherProfileSchema>): Promise<void> {
  await write(['UserMotherProfile'], async (database) => {
    const [stored] = await readRows(database, tables.UserMotherProfile, 'true')
    if (!stored?.mother) throw new Error('No profile is stored')
    const mother = { ...JSON.parse(String(stored.mother)), ...changes }
    return upsert('UserMotherProfile', { username: String(stored.username), mother }, 'user')
  })
}

/** Selects a baby and changes nothing else: an unsent profile stays unsent, a sent one sent. */
export function saveCurrentBaby(babyId: string | null): Promise<Failure | undefined> {
  return orFailure(() =>
    write(
      ['UserMotherProfile'],
      [
        {
          sql: `UPDATE "UserMotherProfile"
            SET "mother" = json_set("mother", '$.currentBabyClientId', ?)`,
          params: [babyId],
        },
      ],
    ),
  )
}

export async function getMotherProfile(): Promise<UserMotherProfile | undefined> {
  const [profile] = await readRecords('UserMotherProfile')
  return profile
}

/**
 * Who makes an entry for a baby that belongs to the given account.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function getTrackedBy(memberId: string): Promise<'mom' | 'caregiver' | undefined> {
  return orElse(undefined, async () => {
    const profile = await getMotherProfile()
    if (!profile) throw new Error('No profile is stored')
    return profile.mother?.memberId === memberId ? 'mom' : 'caregiver'
  })
}

const emptied = (type: string) => ({ sql: `DELETE FROM "${type}"`, params: [] })

export function saveTimeLine(
  _database: unknown,
  slices: readonly StoredChanges['Timeline'][],
): Promise<Failure | undefined> {
  return orFailure(() =>
    write(
      ['Timeline'],
      [emptied('Timeline'), ...slices.flatMap((slice) => upsert('Timeline', slice, 'server'))],
    ),
  )
}

const ofAccount: readonly RecordType[] = [
  'UserMotherProfile',
  'Timeline',
  'AddBaby',
  'CaregiverSchema',
  'OwnerSchema',
  'OwnerFamilySchema',
  'AlbumSchema',
]

function deleteSent(type: RecordType): SqlStatement {
  if (tables[type].account) {
    return { sql: `DELETE FROM "${type}" WHERE ${isSent(tables[type])}`, params: [] }
  }
  if (type !== 'AlbumSchema') return emptied(type)
  const unsentEntries = `SELECT "id" FROM "Tracking" WHERE "isSync" = 0`
  return { sql: `DELETE FROM "AlbumSchema" WHERE "id" NOT IN (${unsentEntries})`, params: [] }
}

/**
 * After sign-out. Entries, milk containers, reminders, tutorials and checklists stay. So does whatever
 * holds an unsent change or deletion: it is sent once its owner is back.
 */
export function deleteMotherProfileTimeLine(): Promise<Failure | undefined> {
  return orFailure(() => write(ofAccount, ofAccount.map(deleteSent)))
}

/** Before another account signs in, and when an account is deleted. */
export function deleteAllData(): Promise<Failure | undefined> {
  const types = Object.values(tables).map(({ type }) => type)
  const others = ['Removed', 'UnconfirmedDeletions', 'Downloads', 'MilkLists', 'Versions']
  return orFailure(() => write(types, [...types, ...others].map(emptied)))
}
