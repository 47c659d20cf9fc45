/*
 * Defines the table of milk containers. An entry in `Tracking` keeps only a container's id and is
 * read with the row found here, so a change to that row shows in the entry without a write to it.
 */
import { index, integer, sqliteTable, text } from 'drizzle-orm/sqlite-core'

import { decimal, flag, whole, words } from './columns'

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
