/**
 * The one open database of the app. Everything that reads or writes records comes through
 * `withDatabase`, one task after another, so that no task ever sees half of another's change.
 */
import { now } from '#/platform/clock'
import { databaseFiles, DatabaseError, type SqlDatabase } from '#/platform/database'
import { restartInTurn } from '#/platform/restart'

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
    await opened.close().catch(() => undefined)
    throw error
  }
}

const problemOf = (error: unknown) => (error instanceof DatabaseError ? error.problem : undefined)

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/**
 * A page that was just left may hold the file a moment longer. Once these are used up, nobody waits
 * for a file that can't be had; each access tries to open it, all the same.
 */
const waits = [100, 400]

async function openPatiently(): Promise<SqlDatabase> {
  for (;;) {
    try {
      return await openFile()
    } catch (error) {
      const problem = problemOf(error)
      const wait = problem === 'corrupt' ? undefined : waits.shift()
      if (wait === undefined) {
        if (problem === 'openElsewhere') raiseStorageNotice(problem)
        throw error
      }
      await pause(wait)
    }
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
      database ??= await openPatiently()
      return await task(database)
    } catch (error) {
      if (problemOf(error) !== 'corrupt') throw error
      database = await replaceFile()
      return task(database)
    }
  })
}

/** Stands for the open database. Its records are reached through the functions of this folder. */
export interface RealmDb {
  close(): Promise<void>
}

async function closeFile(): Promise<void> {
  const closing = database
  database = undefined
  await closing?.close()
}

const handle: RealmDb = { close: () => inTurn(closeFile) }

// Android restarts the script in the same process, and leaves the file open. A write that was cut off
// would keep it locked until the process ends.
restartInTurn((restart) =>
  inTurn(async () => {
    await closeFile().catch(() => undefined)
    return restart()
  }),
)

/** Yields nothing when the database can't be opened; the next call or access tries again. */
export async function openRealmDb(): Promise<RealmDb | undefined> {
  try {
    await withDatabase(async () => {})
    return handle
  } catch (error) {
    console.warn('===-===-=-', error)
    return undefined
  }
}

/**
 * The open database, or nothing while it is closed.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function getRealmDb(): RealmDb | undefined {
  return database && handle
}
