/** The album's pictures. Each has the id of its entry, which need not be on the phone. */
import { sql } from 'drizzle-orm'

import { type Failure, orElse, orFailure } from './failure'
import { mergeFromServer } from './merge'
import { queryRecords } from './reads'
import { type AlbumSchema, type StoredChanges } from './records'
import { type Moment } from './underway'
import { deleteRecords } from './writes'

/** Pictures that a download brought. That of an entry with an unsent change stays as it is. */
export function saveAllPictures(
  pictures: readonly StoredChanges['AlbumSchema'][],
  askedAt: Moment,
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('AlbumSchema', pictures, askedAt))
}

export function getAllPictures(): Promise<AlbumSchema[] | undefined> {
  return orElse(undefined, () => queryRecords('AlbumSchema', sql`where picture <> ''`))
}

/** The user removed the picture from its entry. */
export function deleteTrackingPicture(id: string): Promise<Failure | undefined> {
  return orFailure(() => deleteRecords('AlbumSchema', { id }))
}
