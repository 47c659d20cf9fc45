/**
 * Which of the server's lists of milk has brought which container. A container doesn't say whose
 * storage it is in, and only a list that once named it can tell that it is gone.
 */
import { type SqlStatement } from '#/platform/database'

import { withDatabase } from './database'
import { linkedTypes, merging } from './merge'
import { type StoredChanges } from './records'
import { type Moment } from './underway'
import { write } from './writes'

/** The list that is asked for without an owner. Every other list goes by its owner's `memberId`. */
export const generalList = ''

async function readTexts(statement: SqlStatement): Promise<string[]> {
  const rows = await withDatabase((database) => database.all(statement))
  return rows.map(([text]) => String(text))
}

/**
 * A container that a bottle feed has used up is deleted once more if the server lists it again:
 *
 *     One phone moves a bag offline; another feeds from it.
 *     The move is uploaded, and the server stores the bag anew.
 */
const keepUsedUp: SqlStatement = {
  sql: `UPDATE "VirtualFreezerSchema" AS container
    SET "isConsumed" = 1, "consumedBy" = feed."id", "consumedAt" = feed."trackAt", "isDeleted" = 1, "isSync" = 0
    FROM "Tracking" AS feed
    WHERE feed."inventory" = container."id" AND feed."trackingType" = 3 AND container."isConsumed" = 0`,
  params: [],
}

/** Stores a page of a list. */
export async function mergeMilkPage(
  owner: string,
  containers: readonly StoredChanges['VirtualFreezerSchema'][],
  askedAt: Moment,
): Promise<void> {
  if (containers.length === 0) return
  await write(linkedTypes, async (database) => [
    ...(await merging(database, 'VirtualFreezerSchema', containers, askedAt)),
    keepUsedUp,
    {
      sql: 'INSERT INTO "MilkLists" SELECT ?1, value FROM json_each(?2) WHERE true ON CONFLICT DO NOTHING',
      params: [owner, JSON.stringify(containers.map(({ id }) => id))],
    },
    {
      sql: 'DELETE FROM "MilkLists" WHERE "id" NOT IN (SELECT "id" FROM "VirtualFreezerSchema")',
      params: [],
    },
  ])
}

const namedBy = '"id" IN (SELECT "id" FROM "MilkLists" WHERE "owner" = ?1)'
const namedByNone = '"id" NOT IN (SELECT "id" FROM "MilkLists")'

/** The containers to show for an owner: those of the list, and those that no list has named yet. */
export function getMilkIdsOf(owner: string): Promise<string[]> {
  const sql = `SELECT "id" FROM "VirtualFreezerSchema" WHERE ${namedBy} OR ${namedByNone}`
  return readTexts({ sql, params: [owner] })
}

/** The containers that a list should name. With `hasUnnamed` those that no list has named yet are among them. */
export function getExpectedMilkIds(owner: string, hasUnnamed: boolean): Promise<string[]> {
  const sql = `SELECT "id" FROM "VirtualFreezerSchema" WHERE "isSync" = 1 AND "isConsumed" = 0
    AND (${namedBy} OR (?2 AND ${namedByNone}))`
  return readTexts({ sql, params: [owner, Number(hasUnnamed)] })
}

export async function hasUnnamedMilk(): Promise<boolean> {
  const sql = `SELECT "id" FROM "VirtualFreezerSchema"
    WHERE "isSync" = 1 AND "isConsumed" = 0 AND ${namedByNone} LIMIT 1`
  return (await readTexts({ sql, params: [] })).length > 0
}

/**
 * The owners of milk that the general list doesn't name: the families that the user has joined, and
 * whose lists have brought some.
 */
export function getOtherMilkOwners(): Promise<string[]> {
  const sql = `SELECT "id" FROM "OwnerSchema" UNION SELECT "owner" FROM "MilkLists"
    WHERE NOT ${namedBy} AND "id" IN (SELECT "id" FROM "VirtualFreezerSchema")`
  return readTexts({ sql, params: [generalList] })
}

/** The owners whose lists have named a container. */
export function getMilkOwnersOf(id: string): Promise<string[]> {
  return readTexts({ sql: 'SELECT "owner" FROM "MilkLists" WHERE "id" = ?', params: [id] })
}
