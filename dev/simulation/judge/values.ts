/**
 * The values that people enter for the records that a family shares. Each can be changed without the
 * others, so each is judged by itself.
 */
import { type TableName } from '../../server/store'

/** By the server's table: what is judged of a record. */
const shared = {
  trackings: [
    ...['trackingType', 'trackAt', 'babyId', 'isMother', 'memberId', 'remark', 'picture'],
    ...['batchType', 'feedType', 'lastBreast', 'isBadSession', 'savedMilk'],
    ...['durationLeft', 'durationRight', 'durationTotal'],
    ...['amountLeft', 'amountRight', 'amountTotal', 'amountTotalUnit'],
    ...['frequency', 'painLevel', 'weight', 'height'],
    ...['pumpId', 'pumpRecordId', 'devicePattern', 'deviceLevel'],
  ],
  milkContainers: [
    ...['trackingMethod', 'trackAt', 'tray', 'containerType', 'number', 'amount', 'unit'],
    ...['createdFrom', 'isConsumed', 'consumedBy', 'consumedAt', 'place'],
  ],
  babies: ['name', 'birthday', 'gender', 'birthWeight', 'birthHeight', 'memberId'],
  caregivers: ['name', 'role', 'avatar'],
  accounts: ['name', 'units', 'isOptedInForEmail', 'backToWorkDate', 'backToWorkStatus'],
  pumps: ['name'],
} satisfies Partial<Record<TableName, readonly string[]>>

export type SharedTable = keyof typeof shared

export const isShared = (table: string): table is SharedTable => Object.hasOwn(shared, table)

/** How a phone calls these records. Pumps are in its store. */
export const recordTypes = {
  trackings: 'Tracking',
  milkContainers: 'VirtualFreezerSchema',
  babies: 'AddBaby',
  caregivers: 'CaregiverSchema',
  accounts: 'UserMotherProfile',
} as const

export type StoredTable = keyof typeof recordTypes

export const storedTables = [
  'trackings',
  'milkContainers',
  'babies',
  'caregivers',
  'accounts',
] as const satisfies StoredTable[]

/** Of milk: one without the others would say that a thawed bag keeps for half a year. */
const placeParts = ['location', 'expireAt', 'movedAt'] as const

/** A pump's first record and its first rhythm are 0. */
const startAtZero: readonly string[] = ['pumpRecordId', 'devicePattern']

const blanks: readonly unknown[] = [undefined, null, '', 0, false]

/** Alike for the server's copy and the phone's; "" without a value. */
export function toText(name: string, value: unknown): string {
  if (startAtZero.includes(name)) return value === undefined || value === -1 ? '' : String(value)
  if (blanks.includes(value)) return ''
  if (typeof value !== 'object' || value === null) return String(value)
  const isNothing = 'quantity' in value && !value.quantity
  return isNothing ? '' : JSON.stringify(Object.entries(value).sort())
}

/** As the server knows a record, or a phone's copy of it. The profile is known by its account. */
export function idOf(copy: object): string {
  const { id, babyId, memberId, mother } = {
    id: '',
    babyId: '',
    memberId: '',
    mother: null,
    ...copy,
  }
  return id || babyId || memberId || (mother ? idOf(mother) : '')
}

export type Values = ReadonlyMap<string, string>

/** Whose record it is. A phone need not know. */
export const author = 'memberId'

/** Whether the record is deleted, for which the tables have different names. */
export const gone = 'isGone'
const deletionNames = ['deletedAt', 'isDeleted', 'deleteFlag']

/** All values of a record or, with `isPart`, those that it names. */
export function valuesOf(table: SharedTable, record: object, { isPart = false } = {}): Values {
  const { mother, ...own } = { mother: {}, ...record }
  const given: ReadonlyMap<string, unknown> = new Map(Object.entries({ ...own, ...mother }))
  const texts = new Map<string, string>()
  for (const name of shared[table]) {
    const parts = name === 'place' ? placeParts : [name]
    if (isPart && !parts.some((part) => given.has(part))) continue
    texts.set(name, parts.map((part) => toText(part, given.get(part))).join(' '))
  }
  const deletions = deletionNames.filter((name) => given.has(name))
  if (!isPart || deletions.length > 0) {
    texts.set(gone, deletions.some((name) => given.get(name)) ? 'deleted' : '')
  }
  return texts
}

/** The moment at which milk in this place expires. */
export const expiryOf = (place: string) => Date.parse(place.split(' ')[1] ?? '')
