/** The statements that create or change one record, with only the properties that are given. */
import { type SqlStatement } from '#/platform/database'

import { type RecordType, type StoredChanges, type UserChanges } from './records'
import { isGiven, localFile, toCell } from './cells'
import { isUploaded, keyIn, type Table, tables } from './tables'
import { noteChange, profileId } from './underway'
import { isOfUser, type Source, upsertText } from './upsertText'
import { forgetVersions, keepKnown, keepRemembered } from './versions'

type Properties = Readonly<Record<string, unknown>>

/** By shape: a download writes hundreds of records with the same properties. */
const texts = new Map<string, string>()

function upsertOne(table: Table, properties: Properties, source: Source): SqlStatement {
  const given = table.fields.filter((field) => isGiven(field, properties))
  const shape = [source, table.type, ...given.map(({ name }) => name)].join()
  const sql = texts.get(shape) ?? upsertText({ table, given, source })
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

/**
 * One that is uploaded. `isSync` follows from the source alone, and beside a row with an unsent change its
 * other versions are kept.
 */
function upsertUploaded(
  table: Table,
  properties: Properties,
  source: Source,
  unentered: object | undefined,
): SqlStatement[] {
  const save = (isSync?: boolean) => upsertOne(table, { ...properties, isSync }, source)
  const key = keyIn(table, properties)
  if (source === 'device') return [save(false), keepRemembered(table, key, unentered)]
  if (!isOfUser(source)) return [save(true)]
  if (!changesShared(table, properties)) return [save()]
  noteChange(idOf(table, properties))
  if (source === 'accepted') return [save(true), forgetVersions(table)]
  const change = [keepKnown(table, key), save(false)]
  // A linked container may turn out to be unchanged.
  return source === 'linked' ? [...change, forgetVersions(table)] : change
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
