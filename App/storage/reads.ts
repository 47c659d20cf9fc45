/** Reading records of any type. */
import { sql, type SQL } from 'drizzle-orm'
import { SQLiteAsyncDialect } from 'drizzle-orm/sqlite-core'

import { type SqlStatement, type SqlValue } from '#/platform/database'

import { withDatabase } from './database'
import { type RecordType, type StoredRecords } from './records'
import { tables, toRecord } from './tables'

const dialect = new SQLiteAsyncDialect()

export function toStatement(query: SQL, beginning = ''): SqlStatement {
  const { sql: text, params } = dialect.sqlToQuery(query)
  return { sql: beginning + text, params: params as SqlValue[] }
}

/** The properties that a record has to have. */
export type Filter<Type extends RecordType> = Partial<StoredRecords[Type]>

export function matching<Type extends RecordType>(type: Type, filter: Filter<Type>): SQL {
  const conditions = Object.entries(filter).map(([name, value]) => {
    const field = tables[type].fields.find((each) => each.name === name)
    // Left out, a misspelt condition would match, and perhaps delete, everything.
    if (!field) throw new Error(`${type} has no property ${name}`)
    return sql`${sql.identifier(name)} is ${value == null ? null : field.encode(value)}`
  })
  return conditions.length > 0 ? sql`where ${sql.join(conditions, sql` and `)}` : sql``
}

/** `rest` is the query from its conditions on. */
export async function queryRecords<Type extends RecordType>(
  type: Type,
  rest: SQL,
): Promise<StoredRecords[Type][]> {
  const table = tables[type]
  const query = toStatement(rest, `${table.select} `)
  const rows = await withDatabase((database) => database.all(query))
  return rows.map((row) => toRecord(table, row))
}

/** All records of a type, or those with the given properties, in no fixed order. */
export function readRecords<Type extends RecordType>(
  type: Type,
  filter: Filter<Type> = {},
): Promise<StoredRecords[Type][]> {
  return queryRecords(type, matching(type, filter))
}
