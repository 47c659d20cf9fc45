/**
 * Care entries and contractions. The reads here take everything that is stored, which may be years:
 * screens that show a part of it use those of entries.ts.
 */
import { sql } from 'drizzle-orm'

import { type Failure, orElse, orFailure } from './failure'
import { changingInStock } from './freezer'
import { linkedTypes, merging } from './merge'
import { queryRecords, readRecords } from './reads'
import { type StoredChanges, type Tracking, type UserChanges } from './records'
import { type Moment } from './underway'
import { upsert } from './upsert'
import { removeForGood, saveLocal, write } from './writes'

type TrackingChange = UserChanges['Tracking']

export type EntryChange = TrackingChange & {
  /** The new amount of a container, which is stored in the same write if that is still in stock. */
  containerVolume?: { id: string; amount: number; unit: string }
}

const saveToAlbum = `
  INSERT INTO "AlbumSchema" ("id", "picture", "isDeleted", "trackAt", "trackingType")
  SELECT "id", "picture", "isDeleted", "trackAt", "trackingType" FROM "Tracking"
  WHERE "id" = ? AND "picture" <> ''
  ON CONFLICT ("id") DO UPDATE SET "picture" = excluded."picture", "trackAt" = excluded."trackAt",
    "isDeleted" = excluded."isDeleted", "trackingType" = excluded."trackingType"`

const removeFromAlbum = `DELETE FROM "AlbumSchema"
  WHERE "id" IN (SELECT "id" FROM "Tracking" WHERE "id" = ? AND "picture" = '')`

/** Gives the album the picture that the entry has now. */
export const matchAlbum = (id: string) =>
  [removeFromAlbum, saveToAlbum].map((sql) => ({ sql, params: [id] }))

/** An entry of the user that is yet to be sent; its picture takes its place in the album. */
export function createTrackedItem({
  containerVolume: milk,
  ...tracking
}: EntryChange): Promise<Failure | undefined> {
  return orFailure(() =>
    write(
      ['Tracking', 'VirtualFreezerSchema', 'AlbumSchema'],
      [
        ...upsert('Tracking', tracking, 'user'),
        ...matchAlbum(tracking.id),
        ...(milk ? changingInStock(milk.id, { amount: milk.amount, unit: milk.unit }) : []),
      ],
    ),
  )
}

export type ReceivedEntry = StoredChanges['Tracking'] & {
  /** What a pump's record says by itself where the user has entered something for it. */
  unentered?: Partial<Tracking>
}

/**
 * Entries that a download brought, or with `isSync` false, the sessions read from a pump's memory,
 * which are yet to be sent. Neither takes the place of a change that the server doesn't have.
 */
export function createAllTrackedItems(
  trackings: readonly ReceivedEntry[],
  askedAt: Moment,
): Promise<Failure | undefined> {
  const sessions = trackings.filter(({ isSync }) => isSync === false)
  const copies = trackings.filter(({ isSync }) => isSync !== false)
  const albumRows = sessions
    .filter(({ picture }) => picture)
    .map(({ id }) => ({ sql: saveToAlbum, params: [id] }))
  return orFailure(() =>
    write(linkedTypes, async (database) => [
      ...sessions.flatMap(({ unentered, ...session }) =>
        upsert('Tracking', session, 'device', unentered),
      ),
      ...albumRows,
      ...(await merging(database, 'Tracking', copies, askedAt)),
    ]),
  )
}

/**
 * As `createTrackedItem`, but the entry's row in `AlbumSchema` keeps its old picture: not for screens.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function updateTrackingItem(tracking: TrackingChange): Promise<Failure | undefined> {
  return orFailure(() => saveLocal('Tracking', [tracking]))
}

/** The entry no longer exists on the server. */
export function deleteTrackingItem(id: string): Promise<Failure | undefined> {
  return orFailure(() => removeForGood('Tracking', [id]))
}

/**
 * Takes the server's list of deleted entries. Those without an id stand for refused deletions.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function deleteMultipleTrackingItem(
  deleted: readonly { readonly id?: string }[],
): Promise<Failure | undefined> {
  const ids = deleted.flatMap(({ id }) => id ?? [])
  return orFailure(() => removeForGood('Tracking', ids))
}

/** Kept for the maker, who named it; the app doesn't use it yet. */
export function getAllTracking(): Promise<Tracking[] | undefined> {
  return orElse(undefined, () => readRecords('Tracking'))
}

/** Kept for the maker, who named it; the app doesn't use it yet. */
export function getMotherTrackings(): Promise<Tracking[] | undefined> {
  return orElse(undefined, () => queryRecords('Tracking', sql`where isMother = 1`))
}

/**
 * `members` is a text with the ids of all accounts whose entries are wanted, or empty for all of them.
 * Entries without an account are always among them.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function getSelectedBabyTrackings(
  babyId: string,
  members = '',
): Promise<Tracking[] | undefined> {
  return orElse(undefined, () =>
    queryRecords(
      'Tracking',
      members === ''
        ? sql`where babyId = ${babyId}`
        : sql`where babyId = ${babyId} and instr(${members}, memberId) > 0`,
    ),
  )
}
