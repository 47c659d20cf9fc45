/**
 * An entry that the server says it doesn't know counts as deleted. But the server may only be hiding it:
 *
 *     the mother deletes a baby; the caregiver, who doesn't know yet, deletes one of its entries
 *     the baby is restored, and the server lists that entry again
 *
 * So the phone remembers these deletions, and repeats one whenever its entry comes back.
 */
import { type SqlStatement } from '#/platform/database'

import { withDatabase } from './database'
import { type Failure, orFailure } from './failure'

export function noteUnconfirmedDeletion(id: string): Promise<Failure | undefined> {
  const sql = 'INSERT OR IGNORE INTO "UnconfirmedDeletions" VALUES (?)'
  return orFailure(() => withDatabase((database) => database.batch([{ sql, params: [id] }])))
}

/** The server has the entry, and doesn't let it be deleted. */
export const forgetUnconfirmedDeletion = (id: string): SqlStatement => ({
  sql: 'DELETE FROM "UnconfirmedDeletions" WHERE "id" = ?',
  params: [id],
})

/** Part of each merge of entries, so that one that came back is never shown. The outbox does the rest. */
export const deleteAgain: SqlStatement = {
  sql: `UPDATE "Tracking" SET "isDeleted" = 1, "isSync" = 0
    WHERE "id" IN (SELECT "id" FROM "UnconfirmedDeletions")`,
  params: [],
}
