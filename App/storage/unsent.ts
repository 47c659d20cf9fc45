/**
 * What the server doesn't have yet, for the synchronisation that brings it there. Records without an
 * account count as those of whoever is signed in: another account's data never stays on the phone.
 */
import { sql } from 'drizzle-orm'

import { queryRecords } from './reads'
import { type StoredRecords } from './records'
import {
  canBeDeletedOffline,
  type DeletedOfflineType,
  keyOf,
  tables,
  type UploadedType,
} from './tables'

const ofAccount = (type: UploadedType, userName: string) =>
  sql`${sql.identifier(tables[type].account ?? '')} in (${userName}, '')`

/** New and changed records, in the order in which they were made. Deleted ones are not among them. */
export function getUnsent<Type extends UploadedType>(
  type: Type,
  userName: string,
): Promise<StoredRecords[Type][]> {
  const notDeleted = canBeDeletedOffline(type) ? sql`and isDeleted = 0` : sql``
  return queryRecords(
    type,
    sql`where isSync = 0 ${notDeleted} and ${ofAccount(type, userName)} order by rowid`,
  )
}

/** Those of the records that hold a change which the server doesn't have. */
export function getUnsentById<Type extends UploadedType>(
  type: Type,
  ids: readonly string[],
): Promise<StoredRecords[Type][]> {
  const notDeleted = canBeDeletedOffline(type) ? sql`and isDeleted = 0` : sql``
  const key = sql.identifier(keyOf(tables[type]))
  return queryRecords(
    type,
    sql`where isSync = 0 ${notDeleted} and ${key} in (select value from json_each(${JSON.stringify(ids)}))
      order by rowid`,
  )
}

/** Records that the user deleted, also those that the server may never have had. */
export function getUnsentDeletions<Type extends DeletedOfflineType>(
  type: Type,
  userName: string,
): Promise<StoredRecords[Type][]> {
  return queryRecords(
    type,
    sql`where isDeleted = 1 and ${ofAccount(type, userName)} order by rowid`,
  )
}
