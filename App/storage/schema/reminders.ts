/*
 * Defines the table of reminders, which stay on the phone, so no `isSync` is needed to mark unsent
 * rows.
 */
import { sqliteTable, text } from 'drizzle-orm/sqlite-core'

import { flag, whole, words } from './columns'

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
