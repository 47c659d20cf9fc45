/** The statements that create or change one record, with only the properties that are given. */
import { type SqlStatement } from '#/platform/database'

import { type RecordType, type StoredChanges, type UserChanges } from './records'
import { isGiven, localFile, toCell } from './cells'
import { type Field, isUploaded, keyIn, type Table, tables } from './tables'
import { noteChange, profileId } from './underway'
import { forgetVersions, isSent, keepKnown, keepRemembered } from './versions'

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

const isOfUser = (source: Source) => ['user', 'accepted', 'linked'].includes(source)

type Properties = Readonly<Record<string, unknown>>

function toText(table: Table, given: readonly Field[], source: Source): string {
  const { type, fields, key, account } = table
  const values = new Map(given.map(({ name }) => [name, '?']))
  const changes = given
    .filter(({ isKey }) => !isKey)
    .map(({ name }) => `"${name}" = excluded."${name}"`)
  const keyValue = `?${given.findIndex(({ isKey }) => isKey) + 1}`
  const storedRow = `FROM "${type}" WHERE "${key?.name}" = ${keyValue}`
  const isFromServer = source === 'server' || source === 'insideEntry'
  const isServerCopy = account !== undefined && isFromServer

  if (isServerCopy && account === 'userId') {
    // A copy belongs to the signed-in user, whichever account the server or another phone named.
    const named = values.get(account)
    values.set(account, `coalesce((SELECT "username" FROM "UserMotherProfile"), ${named ?? "''"})`)
    if (!named) {
      changes.push(
        `"${account}" = coalesce(nullif(excluded."${account}", ''), "${type}"."${account}")`,
      )
    }
  }
  for (const { name, isRequired } of fields) {
    // SQLite checks NOT NULL before ON CONFLICT, so a partial change repeats the stored value.
    if (key && isRequired && !values.has(name)) {
      values.set(name, `(SELECT "${name}" ${storedRow})`)
    }
  }

  const onlyCreates = source === 'device' || source === 'insideEntry'
  const keepsRow = onlyCreates || changes.length === 0
  const text = [
    // A server's record that lacks a required property is skipped; the others are still written.
    `INSERT ${isFromServer ? 'OR IGNORE ' : ''}INTO "${type}" ("${[...values.keys()].join('", "')}")`,
    `SELECT ${[...values.values()].join()}`,
    `WHERE ${onlyCreates ? `${keyValue} NOT IN (SELECT "id" FROM "Removed")` : 'true'}`,
  ]
  if (type === 'AlbumSchema' && isFromServer) {
    // A picture's unsent change or deletion is recorded in its entry.
    text.push(`AND NOT EXISTS (SELECT 1 FROM "Tracking"
      WHERE "id" = ${keyValue} AND NOT (${isSent(tables.Tracking)}))`)
  }
  if (key && keepsRow) text.push('ON CONFLICT DO NOTHING')
  if (key && !keepsRow) {
    text.push(`ON CONFLICT ("${key.name}") DO UPDATE SET ${changes.join()}`)
    if (isServerCopy) text.push(`WHERE ${isSent(table)}`)
    if (source === 'linked') text.push(`WHERE ${differs(table, given)}`)
  }
  return text.join(' ')
}

function differs({ type }: Table, given: readonly Field[]) {
  return given
    .filter(({ name }) => name !== 'isSync')
    .map(({ name }) => `"${type}"."${name}" IS NOT excluded."${name}"`)
    .join(' OR ')
}

/** By shape: a download writes hundreds of records with the same properties. */
const texts = new Map<string, string>()

function upsertOne(table: Table, properties: Properties, source: Source): SqlStatement {
  const given = table.fields.filter((field) => isGiven(field, properties))
  const shape = [source, table.type, ...given.map(({ name }) => name)].join()
  const sql = texts.get(shape) ?? toText(table, given, source)
  texts.set(shape, sql)
  return { sql, params: given.map((field) => toCell(field, properties)) }
}

/** As requests name the record; see underway.ts. */
export const idOf = (table: Table, record: object): string =>
  table.type === 'UserMotherProfile' ? profileId : keyIn(table, record)

const phoneOnly = new Set([localFile, 'isSync'])

/** Whether a change of the user is one that the server has to hear of. */
function changesShared(table: Table, properties: Properties): boolean {
  return table.fields.some(
    (field) => !field.isKey && !phoneOnly.has(field.name) && isGiven(field, properties),
  )
}

/** Sets `isSync` by the source alone, and keeps the other versions of a row that is or was unsent. */
function upsertUploaded(
  table: Table,
  properties: Properties,
  source: Source,
  unentered: object | undefined,
) {
  const write = (isSync?: boolean) => upsertOne(table, { ...properties, isSync }, source)
  const key = keyIn(table, properties)
  if (source === 'device') return [write(false), keepRemembered(table, key, unentered)]
  if (!isOfUser(source)) return [write(true)]
  if (!changesShared(table, properties)) return [write()]
  noteChange(idOf(table, properties))
  if (source === 'accepted') return [write(true), forgetVersions(table)]
  // A linked container may turn out to be unchanged.
  const tidy = source === 'linked' ? [forgetVersions(table)] : []
  return [keepKnown(table, key), write(false), ...tidy]
}

/** `unentered` has the values that a 'device' gives by itself where `change` has the user's. */
export function upsert<Type extends RecordType>(
  type: Type,
  change: StoredChanges[Type] | UserChanges[Type],
  source: Source,
  unentered?: Partial<StoredChanges[Type]>,
): SqlStatement[] {
  const table = tables[type]
  const statements = isUploaded(type)
    ? upsertUploaded(table, { ...change }, source, unentered)
    : [upsertOne(table, { ...change }, source)]
  const container = 'inventory' in change ? change.inventory : undefined
  // From the server an entry brings only the link; merge.ts decides about the container.
  if (!container || source === 'server') return statements
  return [
    ...upsert('VirtualFreezerSchema', container, isOfUser(source) ? 'linked' : source),
    ...statements,
  ]
}
