/**
 * Writing records. There are three ways to write one, and the rest of the app is built on them:
 *
 * - `saveLocal` is the user's change. It takes effect whatever the row holds, and the row is unsent
 *   until the server has it. Name only what she has changed: the rest may have been changed elsewhere.
 * - `saveAccepted` is a new record that a screen has sent itself and the server has accepted.
 * - `mergeFromServer` (merge.ts) is what a download brings. It never undoes a newer change.
 *
 * All change only the properties that they are given, and create a record that is new.
 *
 * What is to be sent is read with unsent.ts. Once the server has taken a row, `markSent` says so;
 * once it has confirmed or reported a deletion, `removeForGood` removes the row.
 *
 * Each call is one transaction: all of it is written, or the call rejects and nothing is.
 */
import { type SqlDatabase, type SqlStatement } from '#/platform/database'

import { recordsChanged } from './changes'
import { givenCells, localFile, toCell } from './cells'
import { withDatabase } from './database'
import { type Filter, matching, toStatement } from './reads'
import {
  type RecordType,
  type StoredChanges,
  type StoredRecords,
  type UserChanges,
} from './records'
import { keyIn, keyOf, type Table, tables, type UploadedType } from './tables'
import { noteChange } from './underway'
import { idOf, upsert } from './upsert'
import { type Source } from './upsertText'
import { forgetVersions, keepTaken } from './versions'

type Statements = readonly SqlStatement[]

/**
 * Runs the statements in one transaction. Resolves to the number of rows that each one changed. If they
 * follow from what is stored, a function makes them; nothing is written between its reads and them.
 */
export async function write(
  types: readonly RecordType[],
  statements: Statements | ((database: SqlDatabase) => Promise<Statements>),
): Promise<number[]> {
  const changes = await withDatabase(async (database) => {
    const all = typeof statements === 'function' ? await statements(database) : statements
    return all.length > 0 ? database.batch(all) : []
  })
  if (changes.length > 0 && types.length > 0) recordsChanged(new Set(types))
  return changes
}

async function save<Type extends RecordType>(
  type: Type,
  changes: readonly (StoredChanges[Type] | UserChanges[Type])[],
  source: Source,
) {
  // An entry is written together with its milk container.
  const types: RecordType[] = type === 'Tracking' ? [type, 'VirtualFreezerSchema'] : [type]
  await write(
    types,
    changes.flatMap((change) => upsert(type, change, source)),
  )
}

export function saveLocal<Type extends RecordType>(
  type: Type,
  changes: readonly UserChanges[Type][],
): Promise<void> {
  return save(type, changes, 'user')
}

export function saveAccepted<Type extends UploadedType>(
  type: Type,
  changes: readonly UserChanges[Type][],
): Promise<void> {
  return save(type, changes, 'accepted')
}

/**
 * The server has taken these rows, given as they were read and sent. One that was changed or deleted
 * in the meantime no longer equals what was sent, and stays unsent.
 */
export async function markSent<Type extends UploadedType>(
  type: Type,
  sent: readonly StoredRecords[Type][],
  /** Since when the server has the entries that it didn't have before. */
  createdAt = '',
): Promise<void> {
  const table = tables[type]
  const fields = table.fields.filter(({ name }) => name !== localFile)
  for (const record of sent) noteChange(idOf(table, { ...record }))
  const unchanged = fields.map(({ comparison }) => `${comparison} IS ?`).join(' AND ')
  const dated = type === 'Tracking' ? `, "createdAt" = coalesce(nullif("createdAt", ''), ?)` : ''
  const mark = (record: StoredRecords[Type]): SqlStatement => ({
    sql: `UPDATE "${type}" SET "isSync" = 1 ${dated} WHERE ${unchanged}`,
    params: [...(dated ? [createdAt] : []), ...fields.map((field) => toCell(field, { ...record }))],
  })
  await write(
    [type],
    [
      ...sent.flatMap((record) => [
        keepTaken(table, keyIn(table, record), givenCells(table, { ...record })),
        mark(record),
      ]),
      forgetVersions(table),
    ],
  )
}

/** Deletes the records that have the given properties, and resolves to their number. */
export async function deleteRecords<Type extends RecordType>(
  type: Type,
  filter: Filter<Type>,
): Promise<number> {
  const [count = 0] = await write(
    [type],
    [toStatement(matching(type, filter), `DELETE FROM "${type}" `)],
  )
  return count
}

/** Deletes the records with these keys. */
export const deletion = (table: Table, ids: readonly string[]): SqlStatement => ({
  sql: `DELETE FROM "${table.type}" WHERE "${keyOf(table)}" IN (SELECT value FROM json_each(?))`,
  params: [JSON.stringify(ids)],
})

/** The statements of `removeForGood`; the first one deletes the records themselves. */
export function removal(type: RemovableType, ids: readonly string[]): SqlStatement[] {
  if (ids.length === 0) return []
  ids.forEach(noteChange)
  const params = [JSON.stringify(ids)]
  const types = type === 'Tracking' ? ([type, 'AlbumSchema'] as const) : [type]
  return [
    ...types.map((each) => deletion(tables[each], ids)),
    { sql: `INSERT OR IGNORE INTO "Removed" SELECT value FROM json_each(?)`, params },
    forgetVersions(tables[type]),
  ]
}

type RemovableType = 'Tracking' | 'VirtualFreezerSchema'

/**
 * These entries or containers no longer exist on the server: they go, with the pictures of entries
 * in the album, whatever changes they hold. Resolves to the number of records that were stored.
 */
export async function removeForGood(type: RemovableType, ids: readonly string[]): Promise<number> {
  const types: RecordType[] = type === 'Tracking' ? [type, 'AlbumSchema'] : [type]
  const [count = 0] = await write(types, removal(type, ids))
  return count
}
