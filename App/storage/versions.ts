/**
 * Beside a record with an unsent change the phone keeps two more versions of it: what the server had
 * when the change was made (`known`), and what has been sent since without an answer (`attempts`).
 * With them, a copy that the server sends can be told apart from what the user has changed, and
 * `layOver` makes one record of both. A record that the server never had has neither.
 */
import { type SqlDatabase, type SqlStatement, type SqlValue } from '#/platform/database'

import { type Cells, givenCells, sharedCells } from './cells'
import { withDatabase } from './database'
import { isTaken, settle } from './mergeRules'
import { type StoredRecords, type UserChanges } from './records'
import { canBeDeletedOffline, keyIn, keyOf, type Table, tables, type UploadedType } from './tables'

/**
 * To be run before the user's change of a record: keeps what the server has. Versions from before the record
 * was last sent, or was deleted and came back, say nothing any more.
 */
export function keepKnown(table: Table, id: string): SqlStatement {
  const { type } = table
  return {
    sql: `INSERT OR REPLACE INTO "Versions" ("type", "id", "known")
      SELECT '${type}', "${keyOf(table)}", ${sharedCells(table)} FROM "${type}"
      WHERE "${keyOf(table)}" = ? AND ${isSent(table)}`,
    params: [id],
  }
}

/**
 * To be run right after a record was created from what a device remembers. Other phones can have sent the
 * same, so it counts as sent: the server is asked first. It is noted twice, `unentered` and as it is: so the
 * user's values win over those that nobody has entered, and what was entered on another phone stays.
 */
export function keepRemembered(table: Table, id: string, unentered: object = {}): SqlStatement {
  const { type } = table
  const row = sharedCells(table)
  return {
    sql: `INSERT OR IGNORE INTO "Versions" ("type", "id", "attempts")
      SELECT '${type}', "${keyOf(table)}", json_array(json_patch(${row}, ?), ${row}) FROM "${type}"
      WHERE "${keyOf(table)}" = ? AND changes() = 1`,
    params: [JSON.stringify(givenCells(table, unentered)), id],
  }
}

/** The server may have this state of the records from now on, whether or not it answers. */
export async function noteAttempts<Type extends UploadedType>(
  type: Type,
  records: readonly UserChanges[Type][],
): Promise<void> {
  const table = tables[type]
  // A record whose upload never comes through is tried many times in the same state.
  const sql = `INSERT INTO "Versions" ("type", "id", "attempts") VALUES (?1, ?2, json_array(json(?3)))
    ON CONFLICT ("type", "id") DO UPDATE SET "attempts" = json_insert("attempts", '$[#]', json(?3))
    WHERE instr("attempts", ?3) = 0`
  const statements = records.map((record) => ({
    sql,
    params: [type, keyIn(table, record), JSON.stringify(givenCells(table, record))],
  }))
  await withDatabase((database) => database.batch(statements))
}

/** The server has said no: what it was sent last is nothing that it may have. */
export async function withdrawAttempts<Type extends UploadedType>(
  type: Type,
  records: readonly StoredRecords[Type][],
): Promise<void> {
  const table = tables[type]
  await withDatabase((database) =>
    database.batch([
      ...records.map((record) => ({
        sql: `UPDATE "Versions" SET "attempts" = (SELECT json_group_array(json(value))
          FROM json_each("attempts") WHERE value <> ?) WHERE "type" = ? AND "id" = ?`,
        params: [JSON.stringify(givenCells(table, record)), type, keyIn(table, record)],
      })),
      { sql: `DELETE FROM "Versions" WHERE "known" IS NULL AND "attempts" = '[]'`, params: [] },
    ]),
  )
}

export interface MaybeKnown {
  readonly id: string
  /** The server's last copy, or what it was sent first. */
  readonly version: Cells
  /** The server has had it, and has not only been sent it. */
  readonly isKnown: boolean
}

/** Those of the records that the server may have. */
export async function getMaybeKnown(
  type: UploadedType,
  ids: readonly string[],
): Promise<MaybeKnown[]> {
  const rows = await withDatabase((database) =>
    database.all({
      sql: `SELECT "id", coalesce("known", "attempts" -> 0), "known" IS NOT NULL FROM "Versions"
        WHERE "type" = ? AND "id" IN (SELECT value FROM json_each(?))`,
      params: [type, JSON.stringify(ids)],
    }),
  )
  return rows.map(([id, version, isKnown]) => ({
    id: String(id),
    version: JSON.parse(String(version)),
    isKnown: isKnown === 1,
  }))
}

/** The server has taken this state of a record. If the user has gone on changing it, that counts from here. */
export const keepTaken = ({ type }: Pick<Table, 'type'>, id: string, taken: Cells): SqlStatement =>
  keepVersions(type, id, taken, [])

/** The versions of records that hold no unsent change any more. */
export function forgetVersions(table: Table): SqlStatement {
  const { type } = table
  return {
    sql: `DELETE FROM "Versions" WHERE "type" = '${type}' AND NOT EXISTS (
      SELECT 1 FROM "${type}" WHERE "${keyOf(table)}" = "Versions"."id" AND "isSync" = 0)`,
    params: [],
  }
}

/** The row holds neither an unsent change nor an unsent deletion. */
export function isSent({ type }: Pick<Table, 'type'>) {
  return `"${type}"."isSync" = 1${canBeDeletedOffline(type) ? ` AND "${type}"."isDeleted" = 0` : ''}`
}

interface Changed {
  readonly id: string
  readonly own: Cells
  readonly known?: Cells
  readonly attempts: readonly Cells[]
}

export async function readVersions(
  database: SqlDatabase,
  { type, id }: { type: UploadedType; id: string },
): Promise<Pick<Changed, 'known' | 'attempts'>> {
  const [row = []] = await database.all({
    sql: 'SELECT "known", "attempts" FROM "Versions" WHERE "type" = ? AND "id" = ?',
    params: [type, id],
  })
  return toVersions(row)
}

const toVersions = ([known, attempts]: readonly SqlValue[]) => ({
  known: known ? JSON.parse(String(known)) : undefined,
  attempts: JSON.parse(String(attempts ?? '[]')),
})

export async function readChanged(
  database: SqlDatabase,
  table: Table,
  ids: readonly string[],
): Promise<Changed[]> {
  const { type } = table
  const key = `"${type}"."${keyOf(table)}"`
  const notDeleted = canBeDeletedOffline(type) ? `AND "${type}"."isDeleted" = 0` : ''
  const rows = await database.all({
    sql: `SELECT ${key}, ${sharedCells(table)}, "known", "attempts" FROM "${type}"
      LEFT JOIN "Versions" ON "Versions"."type" = '${type}' AND "Versions"."id" = ${key}
      WHERE "isSync" = 0 ${notDeleted} AND ${key} IN (SELECT value FROM json_each(?))`,
    params: [JSON.stringify(ids)],
  })
  return rows.map(([id, own, ...versions]) => ({
    id: String(id),
    own: JSON.parse(String(own)),
    ...toVersions(versions),
  }))
}

export function setCells(table: Table, id: string, cells: Cells): SqlStatement {
  // A version can be older than the update that has dropped a column.
  const names = Object.keys(cells).filter((name) =>
    table.fields.some((field) => field.name === name),
  )
  const settings = names.map((name) => `"${name}" = ?`).join()
  return {
    sql: `UPDATE "${table.type}" SET ${settings} WHERE "${keyOf(table)}" = ?`,
    params: [...names.map((name) => cells[name] ?? null), id],
  }
}

function keepVersions(type: string, id: string, known: Cells, attempts: readonly Cells[]) {
  return {
    sql: 'INSERT OR REPLACE INTO "Versions" VALUES (?, ?, ?, ?)',
    params: [type, id, JSON.stringify(known), JSON.stringify(attempts)],
  }
}

/**
 * The statements that bring the server's copies to the records which hold an unsent change. Such a record
 * counts as sent as soon as the server has all of it. `copies` are by id.
 */
export async function layOver(
  database: SqlDatabase,
  type: UploadedType,
  copies: ReadonlyMap<string, object>,
): Promise<SqlStatement[]> {
  const table = tables[type]
  const changed = await readChanged(database, table, [...copies.keys()])
  if (changed.length === 0) return []
  const statements = changed.flatMap(({ id, own, known, attempts }) => {
    const server = givenCells(table, copies.get(id) ?? {})
    const settled = settle(type, { own, known, attempts, server })
    // A copy need not name every value. What it leaves out, the server has as before.
    const whole = { ...(known ?? attempts[0]), ...server }
    const isSync = isTaken(type, settled.own, whole) ? 1 : 0
    return [
      setCells(table, id, { ...settled.own, isSync }),
      keepVersions(type, id, whole, settled.attempts),
    ]
  })
  return [...statements, forgetVersions(table)]
}
