/** Records as their columns hold them, so that versions of one record can be compared value by value. */
import { type SqlDatabase, type SqlValue } from '#/platform/database'

import { canBeDeletedOffline, type Field, type Table } from './tables'

export type Cells = Readonly<Record<string, SqlValue>>

/**
 * Names a file of this phone, which nobody else may do: never sent, and never taken from the server,
 * where any member of the family can write.
 */
export const localFile = 'imagePath'

/** What all phones and the server have of a record. The rest is this phone's own business. */
function sharedFields({ type, account, fields }: Table): Field[] {
  const own = new Set(['isSync', account, localFile])
  if (canBeDeletedOffline(type)) own.add('isDeleted')
  return fields.filter(({ name, isKey }) => !isKey && !own.has(name))
}

/** The rows that meet a condition, with all that they hold. */
export async function readRows(
  database: SqlDatabase,
  { type, fields }: Table,
  condition: string,
  ...params: SqlValue[]
): Promise<Cells[]> {
  const names = fields.map(({ name }) => name)
  const sql = `SELECT "${names.join('", "')}" FROM "${type}" WHERE ${condition}`
  const rows = await database.all({ sql, params })
  return rows.map((row) =>
    Object.fromEntries(names.map((name, position) => [name, row[position] ?? null])),
  )
}

/** The SQL that makes one text of the values that a row shares. */
export function sharedCells(table: Table): string {
  const pairs = sharedFields(table).map(({ name }) => `'${name}', "${table.type}"."${name}"`)
  return `json_object(${pairs.join(', ')})`
}

type Properties = Readonly<Record<string, unknown>>

/** Null clears an optional property; for any other it counts as not given. */
export function isGiven({ name, isOptional }: Field, properties: Properties) {
  const value = properties[name]
  return value !== undefined && (value !== null || isOptional)
}

/** What a copy of a record says about the values that all phones share. */
export function givenCells(table: Table, copy: object): Cells {
  const properties = { ...copy }
  const given = sharedFields(table).filter((field) => isGiven(field, properties))
  return Object.fromEntries(given.map((field) => [field.name, toCell(field, properties)]))
}

export function toCell({ name, encode }: Field, properties: Properties) {
  const value = properties[name] ?? null
  return value === null ? null : encode(value)
}
