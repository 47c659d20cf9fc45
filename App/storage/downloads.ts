/** What downloads have brought so far. It stands in the same file as the entries, so it goes with them. */
import { withDatabase } from './database'

export interface Downloaded {
  /** When the last download began that read the recent entries and deletions to their end. */
  readonly recentAt: number
  /** When the last download began after which nothing was missing, older entries included; else 0. */
  readonly wholeAt: number
  /** The babies whose older entries have been read, and "contractions". */
  readonly histories: readonly string[]
}

const nothing: Downloaded = { recentAt: 0, wholeAt: 0, histories: [] }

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
      histories: String(row[2]).split(' ').filter(Boolean),
    }
  })
}

export async function saveDownloaded(changes: Partial<Downloaded>): Promise<void> {
  const { recentAt, wholeAt, histories } = { ...(await getDownloaded()), ...changes }
  await withDatabase((database) =>
    database.batch([
      { sql: 'DELETE FROM "Downloads"', params: [] },
      {
        sql: 'INSERT INTO "Downloads" VALUES (?, ?, ?)',
        params: [recentAt, wholeAt, histories.join(' ')],
      },
    ]),
  )
}
