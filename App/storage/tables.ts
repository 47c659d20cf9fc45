/** How records become rows of their table, and rows records again. */
import { getTableColumns } from 'drizzle-orm'
import { type SQLiteColumn, type SQLiteTable } from 'drizzle-orm/sqlite-core'

import { type SqlValue } from '#/platform/database'

import { isRecord } from './isRecord'
import { type RecordType, type StoredRecords } from './records'
import * as schema from './schema'

/** A column that holds a property of the record. */
export interface Field {
  readonly name: string
  readonly isKey: boolean
  /** Whether a record can be without it. */
  readonly isOptional: boolean
  /** Whether a new record has to be given it. */
  readonly isRequired: boolean
  /** What a query selects for it. */
  readonly selection: string
  /** What an encoded value is compared with, to tell whether the record still has it. */
  readonly comparison: string
  /** Whether a value from outside is of the kind that the column holds. */
  accepts(value: unknown): boolean
  encode(value: unknown): SqlValue
  /** Missing where the stored value is the record's own: most values are spared the call. */
  readonly decode?: (value: SqlValue) => unknown
}

export interface Table<Type extends RecordType = RecordType> {
  readonly type: Type
  readonly fields: readonly Field[]
  readonly key: Field | undefined
  /** The property that names the account; only records that are uploaded have one. */
  readonly account: string | undefined
  readonly select: string
  /** Every record starts as a copy of this one: adding the properties one by one takes far longer. */
  readonly blank: Readonly<Record<string, unknown>>
}

/** The column by which a record is found; records without one are not looked for. */
export const keyOf = ({ key }: Pick<Table, 'key'>): string => key?.name ?? ''

export const keyIn = (table: Table, record: object): string =>
  String(Reflect.get(record, keyOf(table)))

/** The types whose records are uploaded. They have `isSync`. */
export const uploadedTypes = [
  'UserMotherProfile',
  'AddBaby',
  'VirtualFreezerSchema',
  'Tracking',
  'CaregiverSchema',
] as const

export type UploadedType = (typeof uploadedTypes)[number]

const deletedOffline = ['Tracking', 'VirtualFreezerSchema', 'AddBaby'] as const

/** Their `isDeleted` marks an unsent deletion. That of a caregiver is the server's own word. */
export type DeletedOfflineType = (typeof deletedOffline)[number]

export function canBeDeletedOffline(type: RecordType): type is DeletedOfflineType {
  return deletedOffline.some((each) => each === type)
}

export function isUploaded(type: RecordType): type is UploadedType {
  return tables[type].account !== undefined
}

const accounts: Partial<Record<RecordType, string>> & Record<UploadedType, string> = {
  Tracking: 'userId',
  VirtualFreezerSchema: 'userId',
  AddBaby: 'username',
  UserMotherProfile: 'username',
  CaregiverSchema: 'username',
}

/** By the column's type. The server may write 7 as "7", and "7" as 7. */
const kinds: Partial<Record<SQLiteColumn['dataType'], Field['accepts']>> = {
  string: (value) => typeof value === 'string' || typeof value === 'number',
  number: (value) =>
    Number.isFinite(typeof value === 'string' && value.trim() ? Number(value) : value),
  boolean: (value) => typeof value === 'boolean' || value === 0 || value === 1,
}

/** What the database would make of it anyway: so a value is the same before and after it is stored. */
const encoders: Partial<Record<SQLiteColumn['dataType'], (value: unknown) => SqlValue>> = {
  string: String,
  number: Number,
}

function toField(type: RecordType, column: SQLiteColumn): Field {
  const decoders: Partial<Record<typeof column.dataType, Field['decode']>> = {
    boolean: (value) => value === 1,
    custom: (value) => column.mapFromDriverValue(value),
  }
  return {
    name: column.name,
    isKey: column.primary,
    isOptional: !column.notNull,
    isRequired: column.notNull && !column.hasDefault,
    selection: `"${type}"."${column.name}"`,
    comparison: `"${type}"."${column.name}"`,
    accepts: kinds[column.dataType] ?? isRecord,
    encode: encoders[column.dataType] ?? ((value) => column.mapToDriverValue(value) as SqlValue),
    decode: decoders[column.dataType],
  }
}

/** Parsed, because the engine lays such an object out as a whole, and can then copy it as one. */
function blankOf(fields: readonly Field[]): Record<string, unknown> {
  const always = fields.filter(({ isOptional }) => !isOptional)
  return JSON.parse(JSON.stringify(Object.fromEntries(always.map(({ name }) => [name, null]))))
}

/**
 * `source` needs a column for every property of the record, or the call doesn't compile. `links` names
 * the columns that stand for a record of another table.
 */
function toTable<Type extends RecordType>(
  type: Type,
  source: SQLiteTable & Record<keyof StoredRecords[Type], SQLiteColumn>,
  links: Partial<Record<string, Partial<Field>>> = {},
): Table<Type> {
  const fields = Object.values(getTableColumns<SQLiteTable>(source))
    .filter((column) => column.generated === undefined)
    .map((column) => ({ ...toField(type, column), ...links[column.name] }))
  return {
    type,
    fields,
    key: fields.find(({ isKey }) => isKey),
    account: accounts[type],
    select: `SELECT ${fields.map(({ selection }) => selection).join(', ')} FROM "${type}"`,
    blank: blankOf(fields),
  }
}

/** Properties without a value are left out. Months of entries pass through here while a screen waits. */
export function toRecord<Type extends RecordType>(
  { fields, blank }: Table<Type>,
  row: readonly SqlValue[],
): StoredRecords[Type] {
  const record: Record<string, unknown> = { ...blank }
  for (let position = 0; position < fields.length; position++) {
    const value = row[position]
    const field = fields[position]
    if (field === undefined || value === undefined || value === null) continue
    record[field.name] = field.decode === undefined ? value : field.decode(value)
  }
  // The columns are those of the record; the loop above is the proof that a cast has to stand for.
  return record as unknown as StoredRecords[Type]
}

const containers = toTable('VirtualFreezerSchema', schema.VirtualFreezerSchema)

/** An entry keeps the id of its milk container and is read together with the container. */
const inventory: Partial<Field> = {
  selection: `(SELECT json_array(${containers.fields.map(({ selection }) => selection).join(', ')})
    FROM "VirtualFreezerSchema" WHERE "VirtualFreezerSchema"."id" = "Tracking"."inventory")`,
  // The id of a container that is gone stays behind, and the record is read without one.
  comparison: `(SELECT "id" FROM "VirtualFreezerSchema" WHERE "id" = "Tracking"."inventory")`,
  accepts: (container) => isRecord(container) && typeof container.id === 'string',
  encode: (container) => (container as { id: string }).id,
  decode: (values) => toRecord(containers, JSON.parse(String(values))),
}

export const tables: { readonly [Type in RecordType]: Table<Type> } = {
  Tracking: toTable('Tracking', schema.TrackingSchema, { inventory }),
  AddBaby: toTable('AddBaby', schema.AddBabySchema),
  Timeline: toTable('Timeline', schema.TimelineSchema),
  UserMotherProfile: toTable('UserMotherProfile', schema.UserMotherProfileSchema),
  VirtualFreezerSchema: containers,
  MyItems: toTable('MyItems', schema.MyItemsSchema),
  CheckListSelection: toTable('CheckListSelection', schema.CheckListSelectionSchema),
  ChecklistDeletedItems: toTable('ChecklistDeletedItems', schema.DeletedItemsSchema),
  TutorialsSchema: toTable('TutorialsSchema', schema.TutorialsSchema),
  ReminderSchema: toTable('ReminderSchema', schema.ReminderSchema),
  CaregiverSchema: toTable('CaregiverSchema', schema.CaregiverSchema),
  OwnerSchema: toTable('OwnerSchema', schema.OwnerSchema),
  OwnerFamilySchema: toTable('OwnerFamilySchema', schema.OwnerFamilySchema),
  AlbumSchema: toTable('AlbumSchema', schema.AlbumSchema),
}
