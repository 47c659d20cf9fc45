/** The album's pictures. Each has the id of its entry, which need not be on the phone. */
import { sql } from 'drizzle-orm'

import { type Failure, orElse, orFailure } from './failure'
import { queryRecords } from './reads'
import { type AlbumSchema, type StoredChanges } from './records'
import { deleteRecords, mergeFromServer } from './writes'

export function saveAllPictures(
  pictures: readonly StoredChanges['AlbumSchema'][],
): Promise<Failure | undefined> {
  return orFailure(() => mergeFromServer('AlbumSchema', pictures))
}

export function getAllPictures(): Promise<AlbumSchema[] | undefined> {
  return orElse(undefined, () => queryRecords('AlbumSchema', sql`where picture <> ''`))
}

/** The user removed the picture from its entry. */
export function deleteTrackingPicture(id: string): Promise<Failure | undefined> {
  return orFailure(() => deleteRecords('AlbumSchema', { id }))
}
