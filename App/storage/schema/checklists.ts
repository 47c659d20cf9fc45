/*
 * Keeps checklist rows with neither a key nor defaults: an insert must give every column, and
 * inserting the same values twice leaves two rows.
 */
import { integer, sqliteTable, text } from 'drizzle-orm/sqlite-core'

export const MyItemsSchema = sqliteTable('MyItems', {
  title: text().notNull(),
  uuid: text().notNull(),
  selectedItemUuid: text().notNull(),
  currentUserUuid: text().notNull(),
})

/**
 * `isEnabled` is stored as 0 or 1 and read back as a boolean.
 */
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
