import { File } from 'expo-file-system'
import { defaultDatabaseDirectory } from 'expo-sqlite'

import { openExpoDatabase } from './expoDatabase'
import { type DatabaseFiles } from './types'

export { DatabaseError } from './databaseError'
export type { DatabaseFiles, SqlDatabase, SqlStatement, SqlValue } from './types'

/** The file itself, and what the engine keeps beside it while writes are under way. */
const parts = ['', '-wal', '-shm', '-journal']

export const databaseFiles: DatabaseFiles = {
  // A write is on the disk when its call ends, also if the battery is taken out right after.
  open: (name) => openExpoDatabase(name, 'PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL'),

  async setAside(name, newName) {
    for (const part of parts) {
      const file = new File(`file://${encodeURI(defaultDatabaseDirectory)}/${name}${part}`)
      if (file.exists) file.rename(newName + part)
    }
  },
}
