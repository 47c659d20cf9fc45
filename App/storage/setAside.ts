/**
 * What an account entered on this phone and the server never got steps aside while another account uses
 * the phone, out of reach of every screen, and comes back with its owner. Each record is kept as its row
 * is, with its other versions: written back as a screen would, an entry's copy of its milk container
 * would return to the stock.
 */
import { type SqlStatement } from '#/platform/database'

import { type Cells, readRows } from './cells'
import { checklistTypes } from './checklistItemStore'
import { isUploaded, tables, uploadedTypes } from './tables'
import { isSent } from './versions'
import { write } from './writes'

/** Reminders and checklists never leave the phone, so all of them step aside. */
const types = [...uploadedTypes, 'ReminderSchema', ...checklistTypes] as const

/** What the account has deleted, so that neither a pump's memory nor another phone brings it back. */
const deletions = ['Removed', 'UnconfirmedDeletions'] as const

export async function setRecordsAside(account: string): Promise<void> {
  await write([], async (database) => {
    const statements: SqlStatement[] = deletions.map((table) => ({
      sql: `INSERT OR REPLACE INTO "SetAside" SELECT ?, '${table}', "id", '{}', NULL, '[]' FROM "${table}"`,
      params: [account],
    }))
    for (const type of types) {
      const table = tables[type]
      const rows = isUploaded(type)
        ? await readRows(
            database,
            table,
            `NOT (${isSent(table)}) AND "${table.account}" IN (?, '')`,
            account,
          )
        : await readRows(database, table, 'true')
      for (const row of rows) {
        const record = JSON.stringify(row)
        const id = table.key ? String(row[table.key.name]) : record
        statements.push({
          sql: `INSERT OR REPLACE INTO "SetAside" SELECT ?1, ?2, ?3, ?4, max("known"),
            coalesce(max("attempts"), '[]') FROM "Versions" WHERE "type" = ?2 AND "id" = ?3`,
          params: [account, type, id, record],
        })
      }
    }
    return statements
  })
}

function insertion(type: (typeof types)[number], row: Cells): SqlStatement {
  const { fields, key } = tables[type]
  // A column may have gone with an update of the app.
  const names = fields.map(({ name }) => name).filter((name) => name in row)
  const columns = `"${names.join('", "')}"`
  // If the sign-in of the other account was cut short, the phone still has the row.
  const unlessThere = key ? '' : `EXCEPT SELECT ${columns} FROM "${type}"`
  return {
    sql: `INSERT OR REPLACE INTO "${type}" (${columns})
      SELECT ${names.map(() => '?').join()} ${unlessThere}`,
    params: names.map((name) => row[name] ?? null),
  }
}

export async function bringRecordsBack(account: string): Promise<void> {
  const ofAccount = { params: [account] }
  await write(types, async (database) => {
    const rows = await database.all({
      sql: 'SELECT "type", "record" FROM "SetAside" WHERE "account" = ? ORDER BY rowid',
      ...ofAccount,
    })
    return [
      ...types.flatMap((type) =>
        rows
          .filter(([ofType]) => ofType === type)
          .map(([, row]) => insertion(type, JSON.parse(String(row)))),
      ),
      ...deletions.map((table) => ({
        sql: `INSERT OR IGNORE INTO "${table}"
          SELECT "id" FROM "SetAside" WHERE "account" = ? AND "type" = '${table}'`,
        ...ofAccount,
      })),
      {
        sql: `INSERT OR REPLACE INTO "Versions" SELECT "type", "id", "known", "attempts"
          FROM "SetAside" WHERE "account" = ? AND ("known" IS NOT NULL OR "attempts" <> '[]')`,
        ...ofAccount,
      },
      dropping(account),
    ]
  })
}

const dropping = (account: string): SqlStatement => ({
  sql: 'DELETE FROM "SetAside" WHERE "account" = ?',
  params: [account],
})

/** The account is gone. */
export async function dropSetAside(account: string): Promise<void> {
  await write([], [dropping(account)])
}
