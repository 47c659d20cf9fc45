/** For unit tests and benchmarks: the same engine in memory. A closed file keeps its content. */
import initSqlJs, { type Database } from 'sql.js'

import { toDatabaseError } from './databaseError'
import { type DatabaseFiles, type SqlStatement, type SqlValue } from './types'

export { DatabaseError } from './databaseError'
export type { DatabaseFiles, SqlDatabase, SqlStatement, SqlValue } from './types'

/** The disk, open to tests: they can look into a file, damage one or take one away. */
export const files = new Map<string, Database>()

/**
 * A promise that every `open` awaits, so the engine is loaded once, on import.
 */
export const engine = initSqlJs()

/**
 * Converts only what `call` throws before it returns; a promise that rejects later would pass
 * through unconverted, so the work handed in has to be synchronous.
 */
function attempt<Result>(call: () => Result): Result {
  try {
    return call()
  } catch (error) {
    throw toDatabaseError(error)
  }
}

function readAll(file: Database, { sql, params }: SqlStatement): SqlValue[][] {
  const statement = file.prepare(sql)
  try {
    statement.bind([...params])
    const rows: SqlValue[][] = []
    while (statement.step()) rows.push(statement.get() as SqlValue[])
    return rows
  } finally {
    statement.free()
  }
}

/**
 * Prepares each distinct SQL text once: three inserts with the same text and different params
 * share one statement. BEGIN stands outside the `try`, so when it fails no ROLLBACK runs.
 */
function runInTransaction(file: Database, statements: readonly SqlStatement[]): number[] {
  const prepared = new Map<string, ReturnType<Database['prepare']>>()
  file.run('BEGIN IMMEDIATE')
  try {
    const changes = statements.map(({ sql, params }) => {
      const statement = prepared.get(sql) ?? file.prepare(sql)
      prepared.set(sql, statement)
      statement.run([...params])
      // Read before the next statement runs, since the count covers only the latest one.
      return file.getRowsModified()
    })
    file.run('COMMIT')
    return changes
  } catch (error) {
    file.run('ROLLBACK')
    throw error
  } finally {
    for (const statement of prepared.values()) statement.free()
  }
}

export const databaseFiles: DatabaseFiles = {
  async open(name) {
    const { Database } = await engine
    const file = files.get(name) ?? new Database()
    files.set(name, file)
    // This query reads the schema, so a damaged file fails here and not at a later call. The file
    // is already in `files` by then, so `setAside` can still move it.
    attempt(() => file.exec('SELECT count(*) FROM sqlite_master'))
    return {
      all: async (query) => attempt(() => readAll(file, query)),
      batch: async (statements) => attempt(() => runInTransaction(file, statements)),
      close: async () => {},
    }
  },

  async setAside(name, newName) {
    const file = files.get(name)
    if (file) files.set(newName, file)
    files.delete(name)
  },
}
