/** Taking back what the user has changed, because the server refuses it. */
import { type SqlDatabase, type SqlStatement } from '#/platform/database'

import { type Cells, givenCells, readRows } from './cells'
import { withDatabase } from './database'
import { noteLostChanges } from './lostChanges'
import { linkedTypes } from './merge'
import { type RecordType, type StoredRecords } from './records'
import { keyIn, keyOf, type Table, tables, type UploadedType } from './tables'
import { matchAlbum } from './trackings'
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

/** The types whose lists a write of these records can change. */
const typesOf = (records: readonly RecordName[]): readonly RecordType[] => [
  ...new Set(records.flatMap(({ type }) => (type === 'Tracking' ? linkedTypes : [type]))),
]

/**
 * Runs a write of the named records, and resolves to the function that takes it back: new records go,
 * and changed values are again what they were, or what the server has told of them meanwhile. What the
 * user has changed since stays.
 */
export async function undoable(
  records: readonly RecordName[],
  save: () => Promise<void>,
): Promise<() => Promise<void>> {
  const before = await readAll(records)
  await save()
  const after = await readAll(records)

  async function undo(database: SqlDatabase, position: number): Promise<SqlStatement[]> {
    const record = records[position]
    const [was, wrote] = [before[position], after[position]]
    const now = record && (await readRow(database, record))
    if (!record || !wrote || !now) return []
    const { type, id } = record
    const table = tables[type]
    if (!was) return [deletion(table, [id]), deletion(tables.AlbumSchema, [id])]
    const known = was.isSync === 1 ? (await readVersions(database, record)).known : undefined
    const changed = Object.keys(was).filter(
      (name) => was[name] !== wrote[name] && now[name] === wrote[name],
    )
    const values = changed.map((name) => [name, known?.[name] ?? was[name] ?? null] as const)
    return [
      ...(values.length > 0 ? [setCells(table, id, Object.fromEntries(values))] : []),
      ...(type === 'Tracking' ? matchAlbum(id) : []),
    ]
  }

  return async () => {
    await write(typesOf(records), async (database) => {
      const statements: SqlStatement[] = []
      for (const position of records.keys()) statements.push(...(await undo(database, position)))
      return [...statements, ...records.map(({ type }) => forgetVersions(tables[type]))]
    })
  }
}

/**
 * The server has refused these corrections, given as they were sent: its own copies come back, and the
 * user is told. A record that it never had stays as it is, and so does one that has changed since.
 * Resolves to the records whose copy came back.
 */
export async function restoreFromServer<Type extends UploadedType>(
  type: Type,
  refused: readonly StoredRecords[Type][],
  reason = '',
): Promise<StoredRecords[Type][]> {
  const table: Table = tables[type]
  const restored: StoredRecords[Type][] = []
  await write(typesOf([{ type, id: '' }]), async (database) => {
    const statements: SqlStatement[] = []
    for (const record of refused) {
      const name = { type, id: keyIn(table, record) }
      const { known } = await readVersions(database, name)
      const row = await readRow(database, name)
      const sent = givenCells(table, record)
      if (!known || !row || row.isSync === 1) continue
      if (Object.keys(sent).some((each) => String(sent[each]) !== String(row[each]))) continue
      restored.push(record)
      statements.push(
        ...(await noteLostChanges(database, type, [name.id], reason)),
        setCells(table, name.id, { ...known, isSync: 1 }),
        ...(type === 'Tracking' ? matchAlbum(name.id) : []),
      )
    }
    return restored.length > 0 ? [...statements, forgetVersions(table)] : []
  })
  return restored
}
