/** The album's pictures. Each has the id of its entry, which need not be on the phone. */
import { sql } from 'drizzle-orm'

import { withDatabase } from './database'
import { type Failure, orElse, orFailure } from './failure'
import { mergeFromServer } from './merge'
import { queryRecords, toStatement } from './reads'
import { type AlbumSchema, type StoredChanges, type Tracking } from './records'
import { type Moment } from './underway'
import { deleteRecords } from './writes'

/** Pictures that a download brought. That of an entry with an unsent change stays as it is. */
export function saveAllPictures(
  pictures: readonly StoredChanges['AlbumSchema'][],
  askedAt: Moment,
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('AlbumSchema', pictures, askedAt))
}

/** Kept for the maker, who named it; the app doesn't use it yet. */
export function getAllPictures(): Promise<AlbumSchema[] | undefined> {
  return orElse(undefined, () => queryRecords('AlbumSchema', sql`where picture <> ''`))
}

/**
 * The user removed the picture from its entry.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function deleteTrackingPicture(id: string): Promise<Failure | undefined> {
  return orFailure(() => deleteRecords('AlbumSchema', { id }))
}

/** Entries that the server has yet to date come first, and those whose date can't be read last. */
const lastCreatedFirst = sql`order by coalesce(createdAt, '') = '' desc, unixepoch(createdAt) desc, rowid desc`

/** A baby's entries that have a picture, newest first. No `memberIds` stands for everyone. */
export function getEntriesWithPicture(
  babyId: string,
  memberIds: readonly string[],
  count = -1,
): Promise<Tracking[]> {
  const byMembers = memberIds.length > 0 ? sql`and memberId in ${memberIds}` : sql``
  // The index alone finds and sorts them, so only the wanted rows are read.
  return queryRecords(
    'Tracking',
    sql`where rowid in (select rowid from Tracking indexed by TrackingWithPicture
      where picture <> '' and babyId = ${babyId} and isDeleted = 0 ${byMembers}
      ${lastCreatedFirst} limit ${count}) ${lastCreatedFirst}`,
  )
}

/** The ids of the pictures whose entry the phone lacks, or has with another picture. */
export async function getIdsWithoutEntry(): Promise<string[]> {
  const query = toStatement(
    sql`select id from AlbumSchema as album where picture <> '' and isDeleted = 0
      and not exists (select 1 from Tracking where id = album.id
        and (picture = album.picture or isSync = 0 or isDeleted = 1 or isMother = 1))`,
  )
  const rows = await withDatabase((database) => database.all(query))
  return rows.map(([id]) => String(id))
}
