/**
 * The SQL that creates a record, or changes only the given properties of one that is stored. A note that the
 * user has added to an entry becomes
 *
 *     INSERT INTO "Tracking" ("id", "remark", "isSync", "trackAt", …)
 *     SELECT ?1, ?2, ?3, (SELECT "trackAt" FROM "Tracking" WHERE "id" = ?1), …
 *     WHERE true
 *     ON CONFLICT ("id") DO UPDATE SET "remark" = excluded."remark", "isSync" = excluded."isSync"
 */
import { type Field, isUploaded, keyOf, type Table, tables } from './tables'
import { isSent } from './versions'

/** Where a write comes from, which decides whether it takes effect and whether the row is unsent. */
export type Source =
  /** Always takes effect; the row is unsent. */
  | 'user'
  /** The user's change that the server has accepted: always takes effect; the row is sent. */
  | 'accepted'
  /** The container inside an entry that the user saved: as 'user', if it differs from the stored one. */
  | 'linked'
  /** A download: takes effect only on a row without an unsent change. */
  | 'server'
  /** Such as a pump's memory: takes effect only where nothing is stored or was removed. */
  | 'device'
  /** The container inside a downloaded entry: as 'device', but the row is sent. */
  | 'insideEntry'

export const isOfUser = (source: Source) => ['user', 'accepted', 'linked'].includes(source)

const isFromServer = (source: Source) => source === 'server' || source === 'insideEntry'

const onlyCreates = (source: Source) => source === 'device' || source === 'insideEntry'

interface Upsert {
  readonly table: Table
  /** The fields that are changed, and the key. Their cells are the parameters, in this order. */
  readonly given: readonly Field[]
  readonly source: Source
}

const parameter = (position: number) => `?${position + 1}`

const parameterOfKey = ({ given }: Upsert) => parameter(given.findIndex(({ isKey }) => isKey))

/** A copy belongs to the signed-in user, whichever account the server or another phone named. */
const isGivenToUser = ({ table, source }: Upsert) =>
  table.account === 'userId' && isFromServer(source)

/** What a new row would hold, by column. */
function valuesOf(upsert: Upsert): Map<string, string> {
  const { given, table } = upsert
  const values = new Map(given.map(({ name }, position) => [name, parameter(position)]))
  if (isGivenToUser(upsert)) {
    const named = values.get('userId') ?? "''"
    values.set('userId', `coalesce((SELECT "username" FROM "UserMotherProfile"), ${named})`)
  }
  if (!table.key) return values
  // SQLite checks NOT NULL before ON CONFLICT, so a partial change repeats the stored values.
  const missing = table.fields.filter(({ name, isRequired }) => isRequired && !values.has(name))
  for (const { name } of missing) {
    const stored = `FROM "${table.type}" WHERE "${keyOf(table)}" = ${parameterOfKey(upsert)}`
    values.set(name, `(SELECT "${name}" ${stored})`)
  }
  return values
}

/** Whether anything is written at all. */
function conditionOf(upsert: Upsert): string {
  const { table, source } = upsert
  const key = parameterOfKey(upsert)
  if (onlyCreates(source)) return `${key} NOT IN (SELECT "id" FROM "Removed")`
  if (table.type !== 'AlbumSchema' || source !== 'server') return 'true'
  // A picture's unsent change or deletion is recorded in its entry.
  return `NOT EXISTS (SELECT 1 FROM "Tracking" WHERE "id" = ${key} AND NOT (${isSent(tables.Tracking)}))`
}

function changesOf(upsert: Upsert): string[] {
  const { given, table } = upsert
  const changes = given
    .filter(({ isKey }) => !isKey)
    .map(({ name }) => `"${name}" = excluded."${name}"`)
  if (isGivenToUser(upsert) && !given.some(({ name }) => name === 'userId')) {
    // While nobody is signed in, the row keeps its owner.
    changes.push(`"userId" = coalesce(nullif(excluded."userId", ''), "${table.type}"."userId")`)
  }
  return changes
}

/** What becomes of the row that is there already. */
function onConflict(upsert: Upsert): string {
  const { table, given, source } = upsert
  if (!table.key) return ''
  const changes = changesOf(upsert)
  if (onlyCreates(source) || changes.length === 0) return 'ON CONFLICT DO NOTHING'
  const change = `ON CONFLICT ("${keyOf(table)}") DO UPDATE SET ${changes.join()}`
  if (source === 'linked') return `${change} WHERE ${differs(table, given)}`
  if (source === 'server' && isUploaded(table.type)) return `${change} WHERE ${isSent(table)}`
  return change
}

const differs = ({ type }: Table, given: readonly Field[]) =>
  given
    .filter(({ name }) => name !== 'isSync')
    .map(({ name }) => `"${type}"."${name}" IS NOT excluded."${name}"`)
    .join(' OR ')

export function upsertText(upsert: Upsert): string {
  const values = valuesOf(upsert)
  // A server's record that lacks a required property is skipped; the others are still written.
  const insert = isFromServer(upsert.source) ? 'INSERT OR IGNORE' : 'INSERT'
  return [
    `${insert} INTO "${upsert.table.type}" ("${[...values.keys()].join('", "')}")`,
    `SELECT ${[...values.values()].join()}`,
    `WHERE ${conditionOf(upsert)}`,
    onConflict(upsert),
  ].join(' ')
}
