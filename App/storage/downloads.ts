/** What downloads have brought so far. It stands in the same file as the entries, so it goes with them. */
import { withDatabase } from './database'

export interface Downloaded {
  /** When the last download of recent entries began, and that of all entries. */
  readonly recentAt: number
  readonly wholeAt: number
  /** The babies whose entries came with the latter. */
  readonly babies: readonly string[]
}

const nothing: Downloaded = { recentAt: 0, wholeAt: 0, babies: [] }

export function getDownloaded(): Promise<Downloaded> {
  return withDatabase(async (database) => {
    const [row] = await database.all({
      sql: 'SELECT "recentAt", "wholeAt", "babies" FROM "Downloads"',
      params: [],
    })
    if (!row) return nothing
    return {
      recentAt: Number(row[0]),
      wholeAt: Number(row[1]),
      babies: String(row[2]).split(' ').filter(Boolean),
    }
  })
}

export async function saveDownloaded(changes: Partial<Downloaded>): Promise<void> {
  const { recentAt, wholeAt, babies } = { ...(await getDownloaded()), ...changes }
  await withDatabase((database) =>
    database.batch([
      { sql: 'DELETE FROM "Downloads"', params: [] },
      {
        sql: 'INSERT INTO "Downloads" VALUES (?, ?, ?)',
        params: [recentAt, wholeAt, babies.join(' ')],
      },
    ]),
  )
}
