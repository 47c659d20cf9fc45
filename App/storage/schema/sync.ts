/** What the synchronisation notes for itself. */
import { integer, sqliteTable, text, uniqueIndex } from 'drizzle-orm/sqlite-core'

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

/** Other versions of the records that hold an unsent change; see versions.ts. */
export const Versions = sqliteTable(
  'Versions',
  {
    type: text().notNull(),
    id: text().notNull(),
    known: text(),
    attempts: text().notNull().default('[]'),
  },
  (table) => [uniqueIndex('VersionsOfRecord').on(table.type, table.id)],
)

/** Changes of the user that could not be kept, until she has been told; see lostChanges.ts. */
export const LostChanges = sqliteTable('LostChanges', {
  account: text().notNull(),
  type: text().notNull(),
  record: text().notNull(),
  reason: text(),
})

/** What other accounts have yet to send; see setAside.ts. */
export const SetAside = sqliteTable(
  'SetAside',
  {
    account: text().notNull(),
    type: text().notNull(),
    id: text().notNull(),
    record: text().notNull(),
    known: text(),
    attempts: text().notNull(),
  },
  (table) => [uniqueIndex('SetAsideRecord').on(table.account, table.type, table.id)],
)
