/**
 * The tables of the local database, one for each type of record. Records without an identity of
 * their own (`Unit`, `StatusFlags` and the like) are kept as JSON inside the record that holds them.
 *
 * A change here needs a step in migrations.ts, which makes the tables on the phones.
 */
import { type SQL, sql } from 'drizzle-orm'
import {
  customType,
  index,
  integer,
  real,
  sqliteTable,
  text,
  uniqueIndex,
} from 'drizzle-orm/sqlite-core'

import {
  type ClientSchema as ClientRecord,
  type Image,
  type MotherProfileSchema as MotherRecord,
  type NotificationSchema as NotificationRecord,
  type StatusFlags,
  type Unit,
} from './records'

const words = () => text().notNull().default('')
const whole = (value = 0) => integer().notNull().default(value)
const decimal = () => real().notNull().default(0)
const flag = (value = false) => integer({ mode: 'boolean' }).notNull().default(value)

/** `shape` names the properties that are kept, with the value that each has when it isn't given. */
function complete<Value extends object>(shape: Value, given: Partial<Value>): Value {
  const value = { ...shape }
  for (const name in shape) value[name] = given[name] ?? shape[name]
  return value
}

/**
 * The text names every property, also one without a value: so a value has one text, by which it can
 * be compared, even after a query has set a property of it.
 */
function nested<Value extends object>(completed: (given: Partial<Value>) => Value) {
  return customType<{ data: Value; driverData: string }>({
    dataType: () => 'text',
    toDriver: (value) => JSON.stringify(completed(value), (_name, each) => each ?? null),
    fromDriver: (text) => JSON.parse(text, (_name, each) => each ?? undefined),
  })()
}

const statusFlags: StatusFlags = {
  sessionType: 0,
  sessionAborted: false,
  goalCompleted: false,
  goalExtended: false,
  autoLetdown: false,
  leaksDetected: false,
  timestampInvalid: false,
}

const unit: Unit = { unit: undefined, quantity: undefined }

const image: Image = { name: undefined, type: undefined, uri: undefined }

const notifications: NotificationRecord = {
  breastfeeding: true,
  pumping: true,
  diaper: true,
  weight: true,
  pumpSessionComplete: true,
  pumpSessionTimeout: true,
  pumpMissingMilkVolume: true,
}

const mother: MotherRecord = {
  name: '',
  username: '',
  timezone: undefined,
  market: undefined,
  birthDate: undefined,
  backToWorkDate: undefined,
  currentBabyClientId: undefined,
  backToWorkStatus: undefined,
  country: undefined,
  source: undefined,
  units: undefined,
  analyticsOptout: true,
  incompleteProfile: true,
  // A consent that nobody gave stays unanswered, so that it is never sent as given.
  isOptedInForEmail: undefined,
  isOptedInForTesting: undefined,
  registrationType: undefined,
  memberId: undefined,
}

export const TrackingSchema = sqliteTable(
  'Tracking',
  {
    id: text().primaryKey(),
    trackingType: integer().notNull(),
    isSync: flag(),
    userId: words(),
    babyId: words(),
    remark: words(),
    feedType: whole(),
    batchType: whole(),
    trackAt: text().notNull(),
    isBadSession: flag(),
    quickTracking: flag(),
    durationLeft: decimal(),
    durationRight: decimal(),
    durationTotal: decimal(),
    confirmed: flag(true),
    amountTotal: decimal(),
    amountTotalUnit: words(),
    amountLeft: decimal(),
    amountLeftUnit: words(),
    amountRight: decimal(),
    amountRightUnit: words(),
    weight: decimal(),
    weightUnit: words(),
    height: decimal(),
    heightUnit: words(),
    savedMilk: flag(),
    lastBreast: whole(),
    pumpLevel: whole(),
    phaseIndex: whole(),
    patternIndex: whole(),
    picture: words(),
    trackingMethod: whole(),
    pumpId: words(),
    pumpRecordId: whole(-1),
    devicePattern: whole(-1),
    devicePhase: whole(),
    deviceLevel: whole(),
    goalTime: whole(),
    statusFlags: nested<StatusFlags>((given) => complete(statusFlags, given)),
    currentDate: words(),
    frequency: whole(),
    painLevel: whole(),
    isMother: flag(),
    isDeleted: flag(),
    memberId: words(),
    createdAt: words(),
    imagePath: words(),
    /** `id` of the linked milk container. */
    inventory: text(),
    /**
     * The moment of `trackAt`, in seconds since 1970: texts with different offsets don't sort. With an
     * offset that can't be read it is hours off, but the entry still shows.
     */
    trackedAt: integer().generatedAlwaysAs(
      (): SQL => sql`coalesce(unixepoch(trackAt), unixepoch(substr(trackAt, 1, 19)))`,
    ),
    /** The day that the entry belongs to, wherever the phone is now. */
    trackedDay: text().generatedAlwaysAs((): SQL => sql`substr(trackAt, 1, 10)`),
  },
  (table) => [
    index('TrackingByTime').on(table.babyId, table.trackedAt),
    index('TrackingByType').on(table.babyId, table.trackingType, table.trackedAt),
    index('TrackingOfMother')
      .on(table.trackedAt)
      .where(sql`isMother = 1`),
    index('TrackingOfPump')
      .on(table.pumpId)
      .where(sql`pumpRecordId >= 0`),
    index('TrackingOfContainer')
      .on(table.inventory)
      .where(sql`inventory IS NOT NULL`),
    index('TrackingWithPicture')
      .on(table.babyId, table.isDeleted, table.memberId, table.createdAt, table.picture)
      .where(sql`picture <> ''`),
    index('TrackingUnsent')
      .on(table.userId)
      .where(sql`isSync = 0 OR isDeleted = 1`),
  ],
)

export const AddBabySchema = sqliteTable('AddBaby', {
  babyId: text().primaryKey(),
  gender: integer(),
  name: text(),
  birthWeight: nested<Unit>((given) => complete(unit, given)),
  birthHeight: nested<Unit>((given) => complete(unit, given)),
  isSync: flag(),
  birthday: text().notNull(),
  username: text().notNull(),
  image: nested<Image>((given) => complete(image, given)),
  avatar: text(),
  imagePath: text(),
  memberId: text(),
  isDeleted: flag(),
})

export const TimelineSchema = sqliteTable('Timeline', {
  endDate: text().notNull(),
  label: text().notNull(),
  startDate: text().notNull(),
  id: text().primaryKey(),
  url: text().notNull(),
})

export const UserMotherProfileSchema = sqliteTable('UserMotherProfile', {
  client: nested<ClientRecord>((given) => ({
    notifications: given.notifications && complete(notifications, given.notifications),
  })),
  mother: nested<MotherRecord>((given) => complete(mother, given)),
  username: text().primaryKey(),
  isSync: flag(),
})

export const VirtualFreezerSchema = sqliteTable(
  'VirtualFreezerSchema',
  {
    id: text().primaryKey(),
    trackingMethod: whole(),
    trackAt: text().notNull(),
    location: integer().notNull(),
    tray: integer().notNull(),
    containerType: integer().notNull(),
    number: integer().notNull(),
    amount: decimal(),
    unit: words(),
    createdFrom: words(),
    isConsumed: flag(),
    consumedBy: words(),
    consumedAt: words(),
    isExpired: flag(true),
    expireAt: words(),
    movedAt: words(),
    isSync: flag(),
    userId: words(),
    isDeleted: flag(),
  },
  (table) => [index('FreezerByUser').on(table.userId)],
)

export const MyItemsSchema = sqliteTable('MyItems', {
  title: text().notNull(),
  uuid: text().notNull(),
  selectedItemUuid: text().notNull(),
  currentUserUuid: text().notNull(),
})

export const CheckListSelectionSchema = sqliteTable('CheckListSelection', {
  uuid: text().notNull(),
  isEnabled: integer({ mode: 'boolean' }).notNull(),
  selectedItemUuid: text().notNull(),
  currentUserId: text().notNull(),
})

export const DeletedItemsSchema = sqliteTable('ChecklistDeletedItems', {
  uuid: text().notNull(),
  currentUserUuid: text().notNull(),
})

export const TutorialsSchema = sqliteTable('TutorialsSchema', {
  title: text().notNull(),
  cover: text().notNull(),
  content: text().notNull(),
  videoLink: text().notNull(),
  chaptersId: text().notNull(),
  scenesId: text().notNull(),
  localDir: text().primaryKey(),
  localImageDir: text().notNull(),
  pumpName: text().notNull(),
  locale: text().notNull(),
  downloaded: flag(),
})

export const ReminderSchema = sqliteTable('ReminderSchema', {
  id: text().primaryKey(),
  reminderName: words(),
  category: whole(),
  reminderType: words(),
  time: words(),
  repeatType: flag(),
  countdownHours: whole(),
  countdownMinutes: whole(),
  description: words(),
  userName: words(),
  type: words(),
})

export const CaregiverSchema = sqliteTable('CaregiverSchema', {
  id: text().primaryKey(),
  accountId: words(),
  createdAt: words(),
  familyId: words(),
  name: words(),
  updatedAt: words(),
  avatar: words(),
  isDeleted: flag(),
  role: whole(),
  status: whole(),
  memberId: words(),
  owner: flag(),
  isSync: flag(),
  username: words(),
})

export const OwnerSchema = sqliteTable('OwnerSchema', {
  id: text().primaryKey(),
  name: words(),
})

export const OwnerFamilySchema = sqliteTable('OwnerFamilySchema', {
  id: text().primaryKey(),
  ownerId: words(),
  name: words(),
  isDeleted: flag(),
})

export const AlbumSchema = sqliteTable('AlbumSchema', {
  id: text().primaryKey(),
  picture: words(),
  isDeleted: flag(),
  trackAt: text().notNull(),
  trackingType: integer().notNull(),
})

/**
 * Entries and containers that were deleted, so that neither a pump's memory nor the copy inside an
 * entry creates them again. The server's own lists can: another phone may have restored one.
 */
export const Removed = sqliteTable('Removed', { id: text().primaryKey() })

/** Entries that the user deleted while the server didn't know them; see unconfirmedDeletions.ts. */
export const UnconfirmedDeletions = sqliteTable('UnconfirmedDeletions', { id: text().primaryKey() })

/** Which list of the server has named which container; see milkLists.ts. */
export const MilkLists = sqliteTable(
  'MilkLists',
  { owner: text().notNull(), id: text().notNull() },
  (table) => [uniqueIndex('MilkOfList').on(table.owner, table.id)],
)

/** What downloads have brought so far; see downloads.ts. */
export const Downloads = sqliteTable('Downloads', {
  recentAt: integer(),
  wholeAt: integer(),
  babies: text(),
})
