/**
 * Stores what a download brings. Every function takes `askedAt`, marked before the request was sent,
 * and skips the records that have changed on the phone since:
 *
 *     The list is asked for; the user edits an entry and the server accepts that.
 *     The list arrives with the entry as it was before the edit.
 */
import { type SqlDatabase, type SqlStatement } from '#/platform/database'

import { noteLost, noteLostChanges } from './lostChanges'
import { type RecordType, type StoredChanges } from './records'
import { isUploaded, keyIn, tables, type UploadedType } from './tables'
import { deleteAgain } from './unconfirmedDeletions'
import { isChangedSince, type Moment } from './underway'
import { idOf, upsert } from './upsert'
import { forgetVersions, isSent, layOver, readChanged, setCells } from './versions'
import { deletion, removal, write } from './writes'

/**
 * The copy of a container inside an entry may be as old as the entry, so only the list of milk says
 * what is in stock. That list need not name used containers; they are taken from the entry.
 */
function usedContainerIn(copy: StoredChanges[RecordType], askedAt: Moment): SqlStatement[] {
  const container = 'inventory' in copy ? copy.inventory : undefined
  if (!container?.isConsumed || container.isDeleted) return []
  if (isChangedSince(askedAt, container.id)) return []
  return upsert('VirtualFreezerSchema', container, 'insideEntry')
}

/**
 * Milk is stored once. Of two containers for one session, the one that the server heard of first stays:
 *
 *     She stores the milk on her phone, offline.
 *     Her tablet shows the session without a container, and she stores it there too.
 */
async function dropSecondContainers(
  database: SqlDatabase,
  sessions: readonly StoredChanges[RecordType][],
): Promise<SqlStatement[]> {
  const containers = sessions.flatMap((session) =>
    'inventory' in session && session.inventory ? [[session.id, session.inventory.id]] : [],
  )
  if (containers.length === 0) return []
  const rows = await database.all({
    sql: `SELECT "id" FROM "VirtualFreezerSchema" AS "own"
      WHERE "isSync" = 0 AND "isDeleted" = 0 AND "isConsumed" = 0
        AND "id" NOT IN (SELECT "id" FROM "Versions" WHERE "known" IS NOT NULL)
        AND EXISTS (SELECT 1 FROM json_each(?) AS "stored"
          WHERE "stored"."key" = "own"."createdFrom" AND "stored"."value" <> "own"."id")`,
    params: [JSON.stringify(Object.fromEntries(containers))],
  })
  if (rows.length === 0) return []
  const ids = rows.map(([id]) => String(id))
  const table = tables.VirtualFreezerSchema
  return [
    ...noteLost(table.type, await readChanged(database, table, ids)),
    // It may have reached the server without an answer.
    ...ids.map((id) => setCells(table, id, { isDeleted: 1 })),
  ]
}

/** The server need not send an entry's `inventory`, but a container names the session that filled it. */
const linkContainers: SqlStatement = {
  sql: `UPDATE "Tracking" SET "inventory" = container."id" FROM "VirtualFreezerSchema" AS container
    WHERE "Tracking"."id" = container."createdFrom" AND container."isDeleted" = 0
      AND "Tracking"."isSync" = 1
      AND NOT EXISTS (SELECT 1 FROM "VirtualFreezerSchema" WHERE "id" = "Tracking"."inventory")`,
  params: [],
}

/** The statements of `mergeFromServer`, for writes that do more in the same transaction. */
export async function merging<Type extends RecordType>(
  database: SqlDatabase,
  type: Type,
  copies: readonly StoredChanges[Type][],
  askedAt: Moment,
): Promise<SqlStatement[]> {
  const table = tables[type]
  const idOfCopy = (copy: StoredChanges[Type]) => idOf(table, copy)
  const current = copies.filter((copy) => !isChangedSince(askedAt, idOfCopy(copy)))
  if (current.length === 0) return []
  const store = (copy: StoredChanges[Type]) => upsert(type, copy, 'server')
  const byId = (copy: StoredChanges[Type]) => [keyIn(table, copy), copy] as const
  const merge = async (listed: readonly StoredChanges[Type][]) =>
    isUploaded(type) ? layOver(database, type, new Map(listed.map(byId))) : []
  if (type !== 'Tracking' && type !== 'VirtualFreezerSchema') {
    return [...current.flatMap(store), ...(await merge(current))]
  }

  // Stored as it is, such a copy would look like a deletion that this phone has yet to send.
  const isDeleted = (copy: StoredChanges[Type]) => 'isDeleted' in copy && Boolean(copy.isDeleted)
  const listed = current.filter((copy) => !isDeleted(copy))
  const deleted = current.filter(isDeleted).map(idOfCopy)
  return [
    ...listed.flatMap((copy) => [...usedContainerIn(copy, askedAt), ...store(copy)]),
    ...(await merge(listed)),
    ...(await dropSecondContainers(database, listed)),
    ...(await noteLostChanges(database, type, deleted)),
    ...removal(type, deleted),
    ...(type === 'Tracking' ? [deleteAgain] : []),
    linkContainers,
  ]
}

/** The types that a merge of entries or of containers can change. */
export const linkedTypes: readonly RecordType[] = [
  'Tracking',
  'VirtualFreezerSchema',
  'AlbumSchema',
]

/**
 * Changes the properties that the copies have, creates the records that are new, and marks them as
 * sent. A row with an unsent deletion stays as it is, and one with an unsent change keeps that.
 */
export async function mergeFromServer<Type extends RecordType>(
  type: Type,
  copies: readonly StoredChanges[Type][],
  askedAt: Moment,
): Promise<void> {
  await write(linkedTypes.includes(type) ? linkedTypes : [type], (database) =>
    merging(database, type, copies, askedAt),
  )
}

/**
 * These records no longer exist on the server, so they go, whatever changes they hold. The user is told
 * of hers, unless the screen does that on which she has just made one.
 */
export async function removeGone(
  type: UploadedType,
  ids: readonly string[],
  { isTold = false } = {},
): Promise<void> {
  if (ids.length === 0) return
  await write(linkedTypes.includes(type) ? linkedTypes : [type], async (database) => [
    ...(isTold ? [] : await noteLostChanges(database, type, ids)),
    ...(type === 'Tracking' || type === 'VirtualFreezerSchema'
      ? removal(type, ids)
      : [deletion(tables[type], ids), forgetVersions(tables[type])]),
  ])
}

/**
 * Takes the server's list of deleted entries, which may still name one that was restored. So an entry with an
 * unsent change or deletion is left to the outbox, which asks the server about that one before it sends it.
 */
export async function removeDeletedEntries(ids: readonly string[], askedAt: Moment): Promise<void> {
  const current = ids.filter((id) => !isChangedSince(askedAt, id))
  if (current.length === 0) return
  await write(linkedTypes, async (database) => {
    const unsent = await database.all({
      sql: `SELECT "id" FROM "Tracking"
        WHERE NOT (${isSent(tables.Tracking)}) AND "id" IN (SELECT value FROM json_each(?))`,
      params: [JSON.stringify(current)],
    })
    const kept = new Set(unsent.map(([id]) => id))
    return removal(
      'Tracking',
      current.filter((id) => !kept.has(id)),
    )
  })
}

/**
 * Removes the containers that the server's whole list of milk no longer names: they were used or deleted
 * elsewhere. One that is known to be used stays, since entries show it.
 */
export async function removeUnlistedMilk(ids: readonly string[], askedAt: Moment): Promise<void> {
  const sql = `DELETE FROM "VirtualFreezerSchema"
    WHERE "isSync" = 1 AND "isDeleted" = 0 AND "isConsumed" = 0
      AND "id" IN (SELECT value FROM json_each(?))`
  const gone = ids.filter((id) => !isChangedSince(askedAt, id))
  await write(['VirtualFreezerSchema'], [{ sql, params: [JSON.stringify(gone)] }])
}
