/**
 * What an account entered on this phone and the server never got steps aside while another account uses
 * the phone, out of reach of every screen, and comes back with its owner. Each record is kept as its row
 * is, with its other versions: written back as a screen would, an entry's copy of its milk container
 * would return to the stock.
 */
import { type SqlStatement } from '#/platform/database'

import { type Cells, readRows } from './cells'
import { canBeDeletedOffline, keyOf, tables, type UploadedType, uploadedTypes } from './tables'
import { readVersions } from './versions'
import { write } from './writes'

/** What the account has deleted, so that neither a pump's memory nor another phone brings it back. */
const deletions = ['Removed', 'UnconfirmedDeletions'] as const

export async function setRecordsAside(account: string): Promise<void> {
  await write([], async (database) => {
    const statements: SqlStatement[] = deletions.map((table) => ({
      sql: `INSERT OR REPLACE INTO "SetAside" SELECT ?, '${table}', "id", '{}', NULL, '[]' FROM "${table}"`,
      params: [account],
    }))
    for (const type of uploadedTypes) {
      const table = tables[type]
      const isUnsent = `"isSync" = 0${canBeDeletedOffline(type) ? ' OR "isDeleted" = 1' : ''}`
      const ofAccount = `"${table.account}" IN (?, '')`
      for (const row of await readRows(
        database,
        table,
        `(${isUnsent}) AND ${ofAccount}`,
        account,
      )) {
        const id = String(row[keyOf(table)])
        const { known, attempts } = await readVersions(database, { type, id })
        statements.push({
          sql: 'INSERT OR REPLACE INTO "SetAside" VALUES (?, ?, ?, ?, ?, ?)',
          params: [
            account,
            type,
            id,
            JSON.stringify(row),
            known ? JSON.stringify(known) : null,
            JSON.stringify(attempts),
          ],
        })
      }
    }
    return statements
  })
}

function insertion(type: UploadedType, row: Cells): SqlStatement {
  // A column may have gone with an update of the app.
  const names = tables[type].fields.map(({ name }) => name).filter((name) => name in row)
  return {
    sql: `INSERT OR REPLACE INTO "${type}" ("${names.join('", "')}")
      VALUES (${names.map(() => '?').join()})`,
    params: names.map((name) => row[name] ?? null),
  }
}

export async function bringRecordsBack(account: string): Promise<void> {
  const ofAccount = { params: [account] }
  await write(uploadedTypes, async (database) => {
    const rows = await database.all({
      sql: 'SELECT "type", "record" FROM "SetAside" WHERE "account" = ?',
      ...ofAccount,
    })
    return [
      ...uploadedTypes.flatMap((type) =>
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
