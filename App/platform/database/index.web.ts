/**
 * In the browser the engine keeps its files in the page's private file system, and holds all of them
 * as long as the page lives: a second tab of the app can't open them.
 */
import { deleteDatabaseAsync } from 'expo-sqlite'

import { DatabaseError, toDatabaseError } from './databaseError'
import { openExpoDatabase } from './expoDatabase'
import { type DatabaseFiles, type SqlDatabase } from './types'

export { DatabaseError } from './databaseError'
export type { DatabaseFiles, SqlDatabase, SqlStatement, SqlValue } from './types'

/** Resolves once this page holds the lock, which it then keeps until it is left. */
function holdLock(name: string): Promise<boolean> {
  return new Promise((resolve, reject) => {
    navigator.locks
      .request(name, { ifAvailable: true }, (lock) => {
        resolve(lock !== null)
        return lock && new Promise(() => {})
      })
      .catch(reject)
  })
}

let held: Promise<boolean> | undefined

async function claimFiles() {
  held ??= holdLock('database files')
  if (await held) return
  held = undefined
  throw new DatabaseError('openElsewhere', 'Another tab has the database open')
}

declare global {
  namespace NodeJS {
    interface Require {
      /** The address of a module that the bundler made into a worker. */
      unstable_resolveWorker(path: string): string
    }
  }
}

let hasEngine = false

/**
 * The engine runs in a worker, which expo-sqlite makes once and keeps. If its file can't be loaded, as
 * after a reload without a network, no call is ever answered: so it is made when the file is there.
 */
async function loadEngine() {
  if (hasEngine) return
  // The package exports it to nobody, but the bundler has to be told of the same file.
  const address = require.unstable_resolveWorker('../../../node_modules/expo-sqlite/web/worker')
  hasEngine = (await fetch(address)).ok
  if (!hasEngine) throw new Error('The database engine is missing')
}

/** The engine's folder. Its files have random names; each begins with the path that it stands for. */
async function findFile(path: string): Promise<File | undefined> {
  const root = await navigator.storage.getDirectory()
  const folder = await root.getDirectoryHandle('expo-sqlite')
  for await (const entry of folder.values()) {
    if (entry.kind !== 'file') continue
    const file = await (entry as FileSystemFileHandle).getFile()
    const head = await file.slice(0, 512).text()
    if (head.slice(0, head.indexOf('\0')) === path) return file
  }
  return undefined
}

/**
 * The browser's file system takes long for each access, however small, so the engine is told to need
 * few: large pages, a log in place of a copy of every changed page, and no temporary files. The log is
 * kept short: a page is left without closing its file, and the next start reads all of the log.
 */
const setUp = [
  'PRAGMA page_size = 16384',
  'PRAGMA locking_mode = EXCLUSIVE',
  'PRAGMA journal_mode = WAL',
  'PRAGMA wal_autocheckpoint = 50',
  'PRAGMA synchronous = FULL',
  'PRAGMA temp_store = MEMORY',
].join('; ')

async function openFile(name: string): Promise<SqlDatabase> {
  await claimFiles()
  await loadEngine().catch((error: unknown) => {
    throw toDatabaseError(error)
  })
  return openExpoDatabase(name, setUp)
}

const longestWait = 10_000

const timeIsUp = () =>
  new Promise<never>((_resolve, reject) => {
    const error = new DatabaseError('other', 'The database takes too long to open')
    setTimeout(reject, longestWait, error)
  })

let opening: Promise<SqlDatabase> | undefined

export const databaseFiles: DatabaseFiles = {
  /**
   * Nobody waits longer for an attempt than `longestWait`, all together. It goes on until then or
   * later, since the engine can't begin twice, and the next call after its end starts a new one.
   */
  open(name) {
    if (opening) return opening
    const attempt = openFile(name)
    opening = Promise.race([attempt, timeIsUp()])
    const end = () => (opening = undefined)
    attempt.then(end, end)
    return opening
  },

  async setAside(name, newName) {
    const root = await navigator.storage.getDirectory()
    for (const part of ['', '-wal', '-journal']) {
      const file = await findFile(`/${name}${part}`)
      if (!file) continue
      const copy = await root.getFileHandle(newName + part, { create: true })
      const target = await copy.createWritable()
      // What the engine wrote begins after its own first 4096 bytes.
      await target.write(file.slice(4096))
      await target.close()
      await deleteDatabaseAsync(name + part)
    }
  },
}
