/*
 * Holds content under text keys, with a default for `downloaded` alone, so a new row must give
 * every other column.
 */
import { sqliteTable, text } from 'drizzle-orm/sqlite-core'

import { flag } from './columns'

export const TimelineSchema = sqliteTable('Timeline', {
  endDate: text().notNull(),
  label: text().notNull(),
  startDate: text().notNull(),
  id: text().primaryKey(),
  url: text().notNull(),
})

/**
 * With `localDir` as the key, two scenes can't be stored under one path.
 */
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
