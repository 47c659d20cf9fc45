/** The database, which is a real SQLite, and the three stores of keys and values. */
import { type SqlValue } from 'sql.js'

import { type DatabaseFile } from './Disk'
import { type Callback, type Device, expoModule, type Play, resolves, turboModule } from './played'

/** Milliseconds for each statement, so that other things happen while many are written. */
const writingTime = 1

/**
 * The two classes work together through the `DatabaseFile`: `writer` on it is the connection whose
 * transaction is open, and `content` is the database that runs the statements.
 */
function sqlite({ disk, clock }: Device) {
  class NativeDatabase {
    readonly file: DatabaseFile
    constructor(path: string) {
      this.file = disk.openDatabase(path)
    }
    async initAsync() {}
    async closeAsync() {
      // A connection that closes in the middle of a transaction undoes it. Otherwise `writer`
      // would stay set and every later `BEGIN` on this file would throw.
      if (this.file.writer === this) await this.execAsync('ROLLBACK')
    }
    async execAsync(sql: string) {
      const { file } = this
      if (sql.startsWith('BEGIN')) {
        // Only one transaction can be open on a file. A second `BEGIN` throws, even from the
        // connection that holds the first.
        if (file.writer) throw new Error('database is locked')
        file.writer = this
      }
      // What else is run here sets up a new connection, which another one's transaction is no matter to.
      if (file.writer && file.writer !== this) return
      file.content.exec(sql)
      // Released only after the statement has run, so a `COMMIT` that throws leaves the
      // transaction with its writer.
      if (/^(COMMIT|ROLLBACK)/.test(sql)) file.writer = undefined
    }
    async prepareAsync(statement: NativeStatement, sql: string) {
      statement.sql = sql
    }
  }

  class NativeStatement {
    sql = ''
    /**
     * The rows after the first of the latest run, kept for `getAllAsync`.
     */
    private rest: SqlValue[][] = []
    async runAsync({ file }: NativeDatabase, values: Record<number, SqlValue>) {
      const { content, writer } = file
      // Waits only while a transaction is open on the file, no matter whose it is. Outside of one
      // the statement runs without a delay.
      if (writer) await new Promise<void>((done) => clock.after(writingTime, done))
      // Integer keys come in ascending order from `Object.values`, so the values are bound by
      // position. The rows [1], [2], [3] give [1] as `first` and [[2], [3]] as `rest`. A statement
      // without rows gives two empty arrays.
      const [first = [], ...rest] = content.exec(this.sql, Object.values(values))[0]?.values ?? []
      this.rest = rest
      return { changes: content.getRowsModified(), firstRowValues: first }
    }
    /**
     * Leaves out the first row, which `runAsync` has already returned, so it has to be called
     * after that.
     */
    async getAllAsync() {
      return this.rest
    }
    /** The app reads its rows by position. */
    async getColumnNamesAsync() {
      return []
    }
    async finalizeAsync() {}
  }

  return {
    defaultDatabaseDirectory: '/data/files/SQLite',
    ...resolves('ensureDatabasePathExistsAsync'),
    NativeDatabase,
    NativeStatement,
  }
}

/** Each of these stores takes nothing but text. */
function textStore(texts: Map<string, unknown>, { fault }: Device) {
  // None of these functions uses `this`, so they can be passed on by themselves, as `multiRemove`
  // does.
  return {
    // A missing key gives null and not undefined. An empty text is returned as it is.
    get: (key: string) => texts.get(key) ?? null,
    set(key: string, text: unknown) {
      if (typeof text !== 'string') fault(`What is stored as "${key}" is no text.`)
      texts.set(key, text)
    },
    remove: (key: string) => void texts.delete(key),
  }
}

export const storage: Play = (device) => {
  // The maps belong to the disk, so what is stored outlives the app. The stores are separate: the
  // same key can hold a different text in each.
  const { bridge, disk } = device
  const values = textStore(disk.values, device)
  const secrets = textStore(disk.secrets, device)
  const preferences = textStore(disk.preferences, device)
  return [
    expoModule('expo-sqlite', 'ExpoSQLite', sqlite(device)),
    turboModule('@react-native-async-storage/async-storage', 'RNCAsyncStorage', {
      multiGet(keys: string[], done: Callback) {
        // One pair for each key, in the order asked, with null where nothing is stored. The null
        // before it in the callback stands for no error.
        const found = keys.map((key) => [key, values.get(key)])
        bridge.callBack(done, null, found)
      },
      multiSet(entries: [string, unknown][], done: Callback) {
        for (const [key, text] of entries) values.set(key, text)
        bridge.callBack(done, null)
      },
      multiRemove(keys: string[], done: Callback) {
        // `forEach` also passes the index and the array, which `remove` ignores.
        keys.forEach(values.remove)
        bridge.callBack(done, null)
      },
    }),
    expoModule('expo-secure-store', 'ExpoSecureStore', {
      AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
      getValueWithKeyAsync: async (key: string) => secrets.get(key),
      // The text comes before the key here, the other way round than in `DevicePreferences` and
      // `textStore`.
      setValueWithKeyAsync: async (text: unknown, key: string) => secrets.set(key, text),
      deleteValueWithKeyAsync: async (key: string) => secrets.remove(key),
    }),
    expoModule('device-preferences', 'DevicePreferences', {
      get: async (key: string) => preferences.get(key),
      set: async (key: string, text: unknown) => preferences.set(key, text),
      clear: async (key: string) => preferences.remove(key),
    }),
  ]
}
