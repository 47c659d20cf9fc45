/*
 * Defines the tables of care entries and of album pictures. In both, an insert must give `id`,
 * `trackingType` and `trackAt`, while the other columns fall back to a default or to null. Two
 * columns of an entry are computed by SQLite from `trackAt`, so they follow its changes and can't
 * be written themselves.
 */
import { type SQL, sql } from 'drizzle-orm'
import { index, integer, sqliteTable, text } from 'drizzle-orm/sqlite-core'

import { type StatusFlags } from '../records'
import { complete, decimal, flag, nested, whole, words } from './columns'

/**
 * The shape of the stored flags: `{ leaksDetected: true }` is written with all seven properties,
 * the rest false or 0. A property not named here is dropped on writing, and the order here is the
 * order in the text, so changing it gives equal flags a different text.
 */
const statusFlags: StatusFlags = {
  sessionType: 0,
  sessionAborted: false,
  goalCompleted: false,
  goalExtended: false,
  autoLetdown: false,
  leaksDetected: false,
  timestampInvalid: false,
}

/**
 * An entry at "1970-01-02T00:30:00+02:00" has `trackedAt` 81000, which is 22:30 UTC the day
 * before, but `trackedDay` "1970-01-02". The indexes with a `where` cover only matching rows, and
 * SQLite uses one only if the query's own conditions imply it; the -1 default of `pumpRecordId`
 * keeps entries without a pump record out of theirs.
 */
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

/**
 * No foreign key ties a picture to its entry, so deleting the entry's row leaves this one in
 * place.
 */
export const AlbumSchema = sqliteTable('AlbumSchema', {
  id: text().primaryKey(),
  picture: words(),
  isDeleted: flag(),
  trackAt: text().notNull(),
  trackingType: integer().notNull(),
})
