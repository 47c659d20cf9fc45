/**
 * Corrections of the user that could not be kept, although she was told that they are saved: another
 * phone has deleted the record, or the server has refused them. She is told of each once.
 */
import { type SqlDatabase, type SqlStatement } from '#/platform/database'

import { type Cells } from './cells'
import { withDatabase } from './database'
import { isTaken } from './mergeRules'
import { createSignal } from './signal'
import { tables, type UploadedType } from './tables'
import { readChanged } from './versions'

export interface LostChange {
  readonly type: UploadedType
  /** The record with the change. */
  readonly record: Cells
  /** The server's text for the user, "" without one; missing if the record was deleted. */
  readonly refusal?: string
}

const signal = createSignal<void>()

/** Calls back when there may be something to tell. */
export const onLostChanges = signal.subscribe

/** Part of the write that takes the records, or her corrections of them, away. */
export async function noteLostChanges(
  database: SqlDatabase,
  type: UploadedType,
  ids: readonly string[],
  refusal?: string,
): Promise<SqlStatement[]> {
  const changed = await readChanged(database, tables[type], ids)
  const corrected = changed.filter(({ own, known, attempts: [first] }) => {
    const earlier = known ?? first
    return earlier && !isTaken(type, own, earlier)
  })
  return noteLost(type, corrected, refusal)
}

/** As `noteLostChanges`, for new records too. */
export function noteLost(
  type: UploadedType,
  records: readonly { readonly own: Cells }[],
  refusal?: string,
): SqlStatement[] {
  // The listener's read comes after the write that this belongs to.
  if (records.length > 0) queueMicrotask(signal.emit)
  return records.map(({ own }) => ({
    sql: `INSERT INTO "LostChanges" SELECT "username", ?, ?, ? FROM "UserMotherProfile"`,
    params: [type, JSON.stringify(own), refusal ?? null],
  }))
}

export async function getLostChanges(account: string): Promise<LostChange[]> {
  const rows = await withDatabase((database) =>
    database.all({
      sql: 'SELECT "type", "record", "reason" FROM "LostChanges" WHERE "account" = ?',
      params: [account],
    }),
  )
  return rows.map(([type, record, refusal]) => ({
    type: type as UploadedType,
    record: JSON.parse(String(record)),
    refusal: refusal === null ? undefined : String(refusal),
  }))
}

/** She has read them. */
export async function forgetLostChanges(account: string, told: readonly LostChange[]) {
  const statements = told.map(({ record }) => ({
    sql: 'DELETE FROM "LostChanges" WHERE "account" = ? AND "record" = ?',
    params: [account, JSON.stringify(record)],
  }))
  await withDatabase((database) => database.batch(statements))
}

/** The account is gone. */
export async function dropLostChanges(account: string): Promise<void> {
  await withDatabase((database) =>
    database.batch([{ sql: 'DELETE FROM "LostChanges" WHERE "account" = ?', params: [account] }]),
  )
}
