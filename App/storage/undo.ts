/** Taking back what the user has changed, because the server refuses it. */
import { type SqlDatabase, type SqlStatement } from '#/platform/database'

import { type Cells, givenCells, readRows } from './cells'
import { withDatabase } from './database'
import { noteLost, noteLostChanges } from './lostChanges'
import { linkedTypes } from './merge'
import { isTaken, takeBack } from './mergeRules'
import { type RecordType, type StoredRecords } from './records'
import { keyIn, keyOf, type Table, tables, type UploadedType } from './tables'
import { createQueue } from './queue'
import { matchAlbum } from './trackings'
import { forgetUnconfirmedDeletion } from './unconfirmedDeletions'
import { forgetVersions, readVersions, setCells } from './versions'
import { deletion, write } from './writes'

interface RecordName {
  readonly type: UploadedType
  readonly id: string
}

async function readRow(
  database: SqlDatabase,
  { type, id }: RecordName,
): Promise<Cells | undefined> {
  const table = tables[type]
  const [row] = await readRows(database, table, `"${keyOf(table)}" = ?`, id)
  return row
}

const readAll = (records: readonly RecordName[]) =>
  withDatabase(async (database) => {
    const rows: (Cells | undefined)[] = []
    for (const record of records) rows.push(await readRow(database, record))
    return rows
  })

/** A record before and after a write. */
interface Written extends RecordName {
  readonly before: Cells | undefined
  readonly after: Cells | undefined
}

/** The types whose lists a write of these records can change. */
const typesOf = (records: readonly RecordName[]): readonly RecordType[] => [
  ...new Set(records.flatMap(({ type }) => (type === 'Tracking' ? linkedTypes : [type]))),
]

/** Otherwise a write that falls between another one and its second reading would be taken back with it. */
const inTurn = createQueue()

/**
 * Runs a write of the named records, and resolves to the function that takes it back: new records go,
 * and changed values are again what they were, or what the server has told of them meanwhile. What the
 * user has changed since stays.
 */
export async function undoable(
  records: readonly RecordName[],
  save: () => Promise<void>,
): Promise<() => Promise<void>> {
  const written = await inTurn(async () => {
    const before = await readAll(records)
    await save()
    const after = await readAll(records)
    return records.map((record, position): Written => {
      return { ...record, before: before[position], after: after[position] }
    })
  })

  return async () => {
    await write(typesOf(records), async (database) => {
      const statements: SqlStatement[] = []
      for (const record of written) statements.push(...(await undo(database, record)))
      return [...statements, ...records.map(({ type }) => forgetVersions(tables[type]))]
    })
  }
}

async function undo(database: SqlDatabase, record: Written): Promise<SqlStatement[]> {
  const { type, id, before, after } = record
  const table = tables[type]
  const now = await readRow(database, record)
  if (!after || !now) return []
  if (!before) return [deletion(table, [id]), deletion(tables.AlbumSchema, [id])]
  // If nothing was unsent before the write, the server's copy goes back, which may be newer by now.
  const known = before.isSync === 1 ? (await readVersions(database, record)).known : undefined
  const own = takeBack(type, { now, after, before: { ...before, ...known } })
  // What she has changed since still has to be sent.
  const isSync = known && isTaken(type, own, known) ? 1 : (now.isSync ?? 0)
  return [setCells(table, id, { ...own, isSync }), ...(type === 'Tracking' ? matchAlbum(id) : [])]
}

/**
 * The server has refused this correction, given as it was sent: its own copy comes back, and the user is
 * told. A record that it never had stays as it is, and so does one that has changed since. With `only`, the
 * other changes stay too, and go on waiting. Resolves to whether anything was restored.
 */
export async function restoreFromServer<Type extends UploadedType>(
  type: Type,
  refused: StoredRecords[Type],
  reason = '',
  only?: keyof StoredRecords[Type] & string,
): Promise<boolean> {
  const table: Table = tables[type]
  const record = { type, id: keyIn(table, refused) }
  const isOther = (one: Cells, other: Cells) =>
    Object.keys(one).some((name) => String(one[name]) !== String(other[name]))
  const changes = await write(typesOf([record]), async (database) => {
    const { known } = await readVersions(database, record)
    const row = await readRow(database, record)
    if (!known || !row || row.isSync === 1 || isOther(givenCells(table, refused), row)) return []
    const restored = only ? { [only]: known[only] ?? null } : { ...known, isSync: 1 }
    if (!isOther(restored, row)) return []
    return [
      ...(await noteLostChanges(database, type, [record.id], reason)),
      setCells(table, record.id, restored),
      ...(type === 'Tracking' ? matchAlbum(record.id) : []),
      forgetVersions(table),
    ]
  })
  return changes.length > 0
}

/**
 * The server has refused to delete this entry: it comes back, with the stored milk that went with it, and the
 * user is told.
 */
export async function restoreDeletedEntry(id: string, reason = ''): Promise<void> {
  const table = tables.Tracking
  await write(linkedTypes, async (database) => {
    const [own] = await readRows(database, table, '"id" = ? AND "isDeleted" = 1', id)
    if (!own) return []
    const { known, attempts } = await readVersions(database, { type: table.type, id })
    // Only a change that was unsent before the deletion is sent now: otherwise this phone's old copy would
    // replace what others have changed since.
    const isUnsent = attempts.length > 0 || (known && !isTaken(table.type, own, known))
    return [
      ...noteLost(table.type, [{ own }], reason),
      forgetUnconfirmedDeletion(id),
      setCells(table, id, { isDeleted: 0, isSync: isUnsent ? 0 : 1 }),
      forgetVersions(table),
      {
        sql: `UPDATE "VirtualFreezerSchema" SET "isDeleted" = 0 WHERE "id" = ? AND "isConsumed" = 0`,
        params: [own.inventory ?? null],
      },
      ...matchAlbum(id),
    ]
  })
}
