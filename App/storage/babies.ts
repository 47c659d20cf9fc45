/** The babies of the user's family and of the families that the user joined. */
import { type SqlStatement } from '#/platform/database'

import { type Failure, expectOne, orElse, orFailure } from './failure'
import { merging } from './merge'
import { readRecords } from './reads'
import { type AddBaby, type StoredChanges, type UserChanges } from './records'
import { idsChangedSince, markMoment, type Moment, noteChange } from './underway'
import { deleteRecords, saveLocal, write } from './writes'

type BabyChange = UserChanges['AddBaby']

export function addBaby(baby: BabyChange): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('AddBaby', [baby]), 'error')
}

export function updateBaby(_database: unknown, baby: BabyChange): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('AddBaby', [baby]))
}

export function deleteBabyFromDb(babyId: string): Promise<Failure | undefined> {
  noteChange(babyId)
  return orFailure(() => expectOne(deleteRecords('AddBaby', { babyId })))
}

/** Removes all babies of the account that owns them. */
export function deleteOwnerBaby(memberId: string): Promise<Failure | undefined> {
  return orFailure(() => deleteRecords('AddBaby', { memberId }))
}

let askedAt = markMoment()

/**
 * Called as the server's list of babies arrives, with the moment at which it was asked for. The list
 * itself reaches `saveAllBabies` right after that, by way of the store.
 */
export function noteBabiesAsked(moment: Moment = markMoment()): void {
  askedAt = moment
}

/** Unsent babies stay, and so do those that were sent after the list was asked for. */
function deleteUnlisted(listed: readonly string[]): SqlStatement {
  const kept = [...listed, ...idsChangedSince(askedAt)]
  return {
    sql: `DELETE FROM "AddBaby" WHERE "isSync" = 1
      AND "babyId" NOT IN (SELECT value FROM json_each(?))`,
    params: [JSON.stringify(kept)],
  }
}

/** Makes the stored babies those of the server's list. */
export function saveAllBabies(
  _database: unknown,
  babies: readonly StoredChanges['AddBaby'][],
): Promise<Failure | undefined> {
  const missing = deleteUnlisted(babies.map(({ babyId }) => babyId))
  return orFailure(() =>
    write(['AddBaby'], async (database) => [
      missing,
      ...(await merging(database, 'AddBaby', babies, askedAt)),
    ]),
  )
}

/** The server has no babies for this user, and so no families either. */
export function deleteAllBabies(): Promise<Failure | undefined> {
  return orFailure(() =>
    write(
      ['OwnerSchema', 'AddBaby', 'OwnerFamilySchema'],
      [
        { sql: 'DELETE FROM "OwnerSchema"', params: [] },
        deleteUnlisted([]),
        { sql: 'DELETE FROM "OwnerFamilySchema"', params: [] },
      ],
    ),
  )
}

/** The signed-in user's babies, without those that the user deleted. */
export function getBabiesList(): Promise<AddBaby[]> {
  return orElse([], async () => {
    const [profile] = await readRecords('UserMotherProfile')
    const owned = profile ? { username: profile.username } : {}
    return readRecords('AddBaby', { ...owned, isDeleted: false })
  })
}
