/** Database files through expo-sqlite, which has the same calls on phones and in the browser. */
import { openDatabaseAsync, type SQLiteDatabase, type SQLiteStatement } from 'expo-sqlite'

import { toDatabaseError } from './databaseError'
import { type SqlDatabase, type SqlStatement, type SqlValue } from './types'

/** After a failed statement its release fails too, with an error that says less than the first. */
async function release(statement: SQLiteStatement) {
  await statement.finalizeAsync().catch(() => undefined)
}

async function readAll(connection: SQLiteDatabase, { sql, params }: SqlStatement) {
  const statement = await connection.prepareAsync(sql)
  try {
    const result = await statement.executeForRawResultAsync<Record<string, SqlValue>>([...params])
    return await result.getAllAsync()
  } finally {
    await release(statement)
  }
}

async function runAll(connection: SQLiteDatabase, statements: readonly SqlStatement[]) {
  const prepared = new Map<string, SQLiteStatement>()
  const changes: number[] = []
  try {
    for (const { sql, params } of statements) {
      const statement = prepared.get(sql) ?? (await connection.prepareAsync(sql))
      prepared.set(sql, statement)
      changes.push((await statement.executeAsync([...params])).changes)
    }
    return changes
  } finally {
    for (const statement of prepared.values()) await release(statement)
  }
}

async function runInTransaction(connection: SQLiteDatabase, statements: readonly SqlStatement[]) {
  await connection.execAsync('BEGIN IMMEDIATE')
  try {
    const changes = await runAll(connection, statements)
    await connection.execAsync('COMMIT')
    return changes
  } catch (error) {
    // Some failures, such as a full disk, have already undone the transaction.
    await connection.execAsync('ROLLBACK').catch(() => undefined)
    throw error
  }
}

async function orDatabaseError<Result>(call: Promise<Result>): Promise<Result> {
  try {
    return await call
  } catch (error) {
    throw toDatabaseError(error)
  }
}

/** `setUp` is run first; it also finds out whether the file is a database at all. */
export async function openExpoDatabase(name: string, setUp: string): Promise<SqlDatabase> {
  const connection = await orDatabaseError(openDatabaseAsync(name))
  try {
    await connection.execAsync(`${setUp}; SELECT count(*) FROM sqlite_master`)
  } catch (error) {
    await connection.closeAsync().catch(() => undefined)
    throw toDatabaseError(error)
  }
  return {
    all: (query) => orDatabaseError(readAll(connection, query)),
    batch: (statements) => orDatabaseError(runInTransaction(connection, statements)),
    close: () => orDatabaseError(connection.closeAsync()),
  }
}
