/*
 * Runs the storage functions on a twin of the platform database, whose files lie in a map in
 * memory, and provokes failures by mocking `databaseFiles` or by planting a bad file. The open
 * database, its queue, the notices and the waits between attempts to open belong to the modules,
 * so the tests share them. Only the database and the files are reset before each test. The last
 * two tests call `migrate` themselves, on a file opened beside the queue.
 */
import { getTableConfig, type SQLiteTable } from 'drizzle-orm/sqlite-core'

import { databaseFiles, DatabaseError } from '#/platform/database'
import { engine, files } from '#/platform/database/index.test-twin'
import { restartBy } from '#/platform/restart/beforeRestart'

import { getRealmDb, openRealmDb } from './database'
import { getCaregiverList } from './family'
import { migrate } from './migrations'
import { onStorageNotice, takeStorageNotices } from './notices'
import * as schema from './schema'
import { createTrackedItem, getAllTracking } from './trackings'
import { version6 } from './version6'

const entry = { id: 'entry', trackingType: 4, trackAt: '2026-03-01T10:00:00Z' }

beforeEach(async () => {
  // The module would otherwise go on using the previous test's database after its file has left
  // the map.
  await getRealmDb()?.close()
  files.clear()
})

test('a damaged file is set aside, the entry is saved in a new one, and the user can be told', async () => {
  const { Database } = await engine
  const damaged = new Database(new TextEncoder().encode('no database at all '.repeat(100)))
  files.set('records.db', damaged)
  const told = jest.fn()
  const unsubscribe = onStorageNotice(told)

  // The write meets the damaged file first; `withDatabase` then runs the same task again on the
  // new one.
  expect(await createTrackedItem(entry)).toBeUndefined()
  expect(await getAllTracking()).toMatchObject([entry])
  expect([...files].filter(([, file]) => file === damaged)).toEqual([
    [expect.stringMatching(/^records\.db\.damaged-\d+$/), damaged],
  ])
  expect(told).toHaveBeenCalledWith('fileReplaced')
  expect([takeStorageNotices(), takeStorageNotices()]).toEqual([['fileReplaced'], []])
  unsubscribe()
})

test('any other failure to open is tried again and touches no file', async () => {
  await createTrackedItem(entry)
  await getRealmDb()?.close()
  const setAside = jest.spyOn(databaseFiles, 'setAside')
  const open = jest.spyOn(databaseFiles, 'open')
  const failure = new DatabaseError('other', 'disk I/O error')

  open.mockRejectedValueOnce(failure)
  // The first attempt is refused, `openPatiently` waits 100 ms, and the second attempt succeeds,
  // all within this call.
  expect(await openRealmDb()).toBe(getRealmDb())
  expect(await getAllTracking()).toHaveLength(1)

  await getRealmDb()?.close()
  open.mockRejectedValue(failure)
  const warning = jest.spyOn(console, 'warn').mockImplementation()
  // One wait of 400 ms is left, so this call tries twice. Nothing refills `waits`: the write below
  // gives up at its first refusal.
  expect([await openRealmDb(), getRealmDb()]).toEqual([undefined, undefined])
  expect(await createTrackedItem(entry)).toMatchObject({ ok: false })
  expect(warning).toHaveBeenCalledTimes(2)
  warning.mockRestore()
  open.mockRestore()
  expect(await getAllTracking()).toHaveLength(1)
  expect(setAside).not.toHaveBeenCalled()
  setAside.mockRestore()
})

test('a restart waits for the write under way and closes the file; the rest waits, unless it fails', async () => {
  const seen: string[] = []
  const see = (what: string) => () => void seen.push(what)
  let fail = (_: Error) => {}
  void createTrackedItem(entry).then(see('written'))
  const restart = restartBy(() => {
    see(getRealmDb() ? 'restarted over an open file' : 'restarted')()
    return new Promise((_, reject) => (fail = reject))
  })
  // Lets the queue finish the write and enter the restart, which stays pending until `fail` is
  // called. The read is asked for only then, so it has to line up behind.
  await new Promise((resolve) => setTimeout(resolve, 50))
  const later = getAllTracking()
  void later.then(see('read'))
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(seen).toEqual(['written', 'restarted'])

  // A failed restart lets the queue go on. The file was closed for it, so the waiting read opens
  // it again.
  fail(new Error('There is no activity'))
  await expect(restart).rejects.toThrow('activity')
  expect(await later).toHaveLength(1)
})

test('whoever finds the database in use elsewhere, the user is told', async () => {
  const failure = new DatabaseError('openElsewhere', 'Another tab has the database open')
  const open = jest.spyOn(databaseFiles, 'open').mockRejectedValue(failure)
  const warning = jest.spyOn(console, 'warn').mockImplementation()
  expect(await getAllTracking()).toBeUndefined()
  expect(warning).toHaveBeenCalledTimes(1)
  warning.mockRestore()
  expect(takeStorageNotices()).toEqual(['openElsewhere'])
  open.mockRestore()
})

test('a new file holds the tables, columns and indexes that the schema declares', async () => {
  await openRealmDb()
  const read = (query: string) =>
    files
      .get('records.db')
      ?.exec(query)
      .flatMap(({ values }) => values) ?? []

  const declared = (Object.values(schema) as SQLiteTable[]).map(getTableConfig)
  const tables = read("SELECT name FROM sqlite_master WHERE type = 'table'").flat()
  expect(tables.sort()).toEqual(declared.map(({ name }) => name).sort())

  for (const { name, columns, indexes } of declared) {
    // `table_xinfo` also lists generated columns, which `table_info` leaves out. `notnull` is
    // quoted because it is a keyword in SQLite.
    const stored = read(`SELECT name, type, "notnull", pk FROM pragma_table_xinfo('${name}')`)
    expect([name, ...stored]).toEqual([
      name,
      ...columns.map((column) => [
        column.name,
        column.getSQLType().toUpperCase(),
        Number(column.notNull),
        Number(column.primary),
      ]),
    ])
    // Origin "c" stands for CREATE INDEX; the indexes that SQLite makes for primary keys and
    // UNIQUE are left out.
    const own = read(`SELECT name FROM pragma_index_list('${name}') WHERE origin = 'c'`).flat()
    expect(own.sort()).toEqual(indexes.map((index) => index.config.name).sort())
  }
})

test('caregivers that were stored before they could wait in the outbox count as sent', async () => {
  const file = await databaseFiles.open('records.db')
  // Stops at version 6, so that the row below is stored in the old layout. `getCaregiverList`
  // opens the same file and takes the remaining steps.
  await migrate(file, [{ version: 6, statements: version6 }])
  await file.batch([
    { sql: `INSERT INTO CaregiverSchema (id, name) VALUES ('oma', 'Oma')`, params: [] },
  ])
  expect(await getCaregiverList()).toMatchObject([{ name: 'Oma', isSync: true, username: '' }])
})

test('a file is brought to a later version step by step, and a failed step is taken again', async () => {
  await createTrackedItem(entry)
  const file = await databaseFiles.open('records.db')
  const next = { version: 100, statements: ['ALTER TABLE Tracking ADD COLUMN mood TEXT'] }
  const last = { version: 101, statements: ["UPDATE Tracking SET mood = 'good'", 'no such thing'] }
  const state = async () => [
    (await file.all({ sql: 'PRAGMA user_version', params: [] }))[0]?.[0],
    (await file.all({ sql: 'SELECT mood FROM Tracking', params: [] }))[0]?.[0],
  ]

  await expect(migrate(file, [next, last])).rejects.toThrow('syntax error')
  // Step 100 stays. Step 101 failed at its second statement, and the update before that was undone
  // with it.
  expect(await state()).toEqual([100, null])
  // Step 100 must be skipped now, since adding the column `mood` a second time would fail.
  await migrate(file, [next, { ...last, statements: last.statements.slice(0, 1) }])
  expect(await state()).toEqual([101, 'good'])
})
