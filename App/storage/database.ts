/**
 * The one open database of the app. Everything that reads or writes records comes through
 * `withDatabase`, one task after another, so that no task ever sees half of another's change.
 */
import { now } from '#/platform/clock'
import { databaseFiles, DatabaseError, type SqlDatabase } from '#/platform/database'

import { migrate } from './migrations'
import { raiseStorageNotice } from './notices'
import { createQueue } from './queue'

const fileName = 'records.db'

const inTurn = createQueue()

let database: SqlDatabase | undefined

async function openFile(): Promise<SqlDatabase> {
  const opened = await databaseFiles.open(fileName)
  try {
    await migrate(opened)
    return opened
  } catch (error) {
    await opened.close()
    throw error
  }
}

/** The damaged file stays on the phone, for whoever may still get something out of it. */
async function replaceFile(): Promise<SqlDatabase> {
  await database?.close().catch(() => undefined)
  database = undefined
  await databaseFiles.setAside(fileName, `${fileName}.damaged-${now()}`)
  raiseStorageNotice('fileReplaced')
  return openFile()
}

const isCorrupt = (error: unknown) => error instanceof DatabaseError && error.problem === 'corrupt'

/**
 * Runs a task on the database, opening it first when needed. If the file turns out to be damaged, the
 * task is run again on a new one, so that what the user just entered is kept.
 *
 * A task uses the database that it is given; one that waits for another task would wait for ever.
 */
export function withDatabase<Result>(
  task: (database: SqlDatabase) => Promise<Result>,
): Promise<Result> {
  return inTurn(async () => {
    try {
      database ??= await openFile()
      return await task(database)
    } catch (error) {
      if (!isCorrupt(error)) throw error
      database = await replaceFile()
      return task(database)
    }
  })
}

/** Stands for the open database. Its records are reached through the functions of this folder. */
export interface RealmDb {
  close(): Promise<void>
}

const handle: RealmDb = {
  close: () =>
    inTurn(async () => {
      const closing = database
      database = undefined
      await closing?.close()
    }),
}

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** Yields nothing when the database can't be opened; the next call or access tries again. */
export async function openRealmDb(): Promise<RealmDb | undefined> {
  // A page that was just left may hold the file a moment longer.
  const waits = [100, 400]
  for (;;) {
    try {
      await withDatabase(async () => {})
      return handle
    } catch (error) {
      const wait = waits.shift()
      if (wait !== undefined) {
        await pause(wait)
        continue
      }
      console.warn('===-===-=-', error)
      if (error instanceof DatabaseError && error.problem === 'openElsewhere') {
        raiseStorageNotice('openElsewhere')
      }
      return undefined
    }
  }
}

/** The open database, or nothing while it is closed. */
export function getRealmDb(): RealmDb | undefined {
  return database && handle
}
