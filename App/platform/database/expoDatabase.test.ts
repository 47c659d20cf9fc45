/*
 * Runs the expo-sqlite wrapper against a real SQL engine in memory, by translating the library's
 * calls into those of sql.js. So the transaction is truly begun, committed and rolled back.
 */
import { type Database } from 'sql.js'

import { openExpoDatabase } from './expoDatabase'
import { engine } from './index.test-twin'
import { type SqlValue } from './types'

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables only if their
 * names begin with "mock". It must be set before the database is opened, which already runs SQL.
 */
let mockFile: Database

/** The library's calls, on the engine of the unit tests. */
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async () => ({
    execAsync: async (sql: string) => mockFile.exec(sql),
    prepareAsync: async (sql: string) => ({
      executeAsync: async (params: SqlValue[]) => ({
        changes: mockFile.run(sql, params).getRowsModified(),
      }),
      executeForRawResultAsync: async (params: SqlValue[]) => ({
        // sql.js gives no result set at all when no row matches, hence the empty list.
        getAllAsync: async () => mockFile.exec(sql, params)[0]?.values ?? [],
      }),
      finalizeAsync: async () => {},
    }),
  }),
}))

test('a batch is written whole or not at all', async () => {
  mockFile = new (await engine).Database()
  const database = await openExpoDatabase('records.db', 'CREATE TABLE notes (text TEXT NOT NULL)')
  const insert = (text: string | null) => ({ sql: 'INSERT INTO notes VALUES (?)', params: [text] })

  // The first insert succeeds and the null then breaks NOT NULL. That "half" is missing from the
  // rows read below shows the rollback.
  await expect(database.batch([insert('half'), insert(null)])).rejects.toThrow()
  expect(await database.batch([insert('first'), insert('second')])).toEqual([1, 1])
  const rows = await database.all({ sql: 'SELECT text FROM notes', params: [] })
  expect(rows).toEqual([['first'], ['second']])
})
