/**
 * The entries that a screen shows, found through an index however many years are stored. Entries that
 * the user deleted are not among them, whether or not the server knows. Each function rejects when
 * the database can't be read.
 */
import { sql, type SQL } from 'drizzle-orm'

import { withDatabase } from './database'
import { queryRecords, toStatement } from './reads'
import { type Tracking } from './records'

/** The first and the last day, "YYYY-MM-DD", as the entries' own times name them. */
export interface Days {
  readonly from: string
  readonly to: string
}

/** No place is more than 14 hours from UTC, so the moment narrows the search; the written day decides. */
const within = ({ from, to }: Days) =>
  sql`trackedAt between unixepoch(${from}, '-14 hours') and unixepoch(${to}, '+36 hours')
    and trackedDay between ${from} and ${to}`

const newestFirst = sql`order by trackedAt desc`

/** The newest entries of a baby and of the mother together. */
export function getLatestEntries(babyId: string, count: number): Promise<Tracking[]> {
  const latest = (of: SQL) =>
    sql`select id from (select id from Tracking
      where ${of} and isDeleted = 0 ${newestFirst} limit ${count})`
  return queryRecords(
    'Tracking',
    sql`where id in (${latest(sql`babyId = ${babyId}`)} union ${latest(sql`isMother = 1`)})
      ${newestFirst} limit ${count}`,
  )
}

/** A baby's entries of one type, newest first; with a `count`, only so many. */
export function getEntriesOfType(
  babyId: string,
  trackingType: number,
  count = -1,
): Promise<Tracking[]> {
  return queryRecords(
    'Tracking',
    sql`where babyId = ${babyId} and trackingType = ${trackingType} and isDeleted = 0
      ${newestFirst} limit ${count}`,
  )
}

/** How many entries a baby has. The count stops at `most`, so years of them cost no more. */
export async function countEntriesUpTo(babyId: string, most: number): Promise<number> {
  const query = toStatement(
    sql`select count(*) from (select 1 from Tracking
      where babyId = ${babyId} and isDeleted = 0 limit ${most})`,
  )
  const [row] = await withDatabase((database) => database.all(query))
  return Number(row?.[0] ?? 0)
}

/** What a list is narrowed to. */
export interface EntryFilter {
  /** A baby's entries, or the mother's contractions. */
  readonly of: { readonly babyId: string } | 'mother'
  readonly trackingType?: number
  readonly days?: Days
  /** The authors; none stands for everyone. Entries without an author always pass. */
  readonly memberIds?: readonly string[]
}

function passing({ of, trackingType, days, memberIds = [] }: EntryFilter): SQL {
  const conditions = [
    of === 'mother' ? sql`isMother = 1` : sql`babyId = ${of.babyId} and isMother = 0`,
  ]
  if (trackingType !== undefined) conditions.push(sql`trackingType = ${trackingType}`)
  if (days) conditions.push(within(days))
  if (memberIds.length > 0) conditions.push(sql`memberId in ${['', ...memberIds]}`)
  return sql`${sql.join(conditions, sql` and `)} and isDeleted = 0`
}

/**
 * `count` entries, newest first, after the first `skipped` ones. Those of the same second keep their
 * order from page to page; those whose time can't be read come last.
 */
export function getEntryPage(filter: EntryFilter, count: number, skipped = 0): Promise<Tracking[]> {
  return queryRecords(
    'Tracking',
    sql`where ${passing(filter)} ${newestFirst}, rowid desc limit ${count} offset ${skipped}`,
  )
}

/** The entries whose time can't be read or doesn't lie between two moments, newest first. */
export function getEntriesOutside(
  filter: EntryFilter,
  earliest: number,
  latest: number,
): Promise<Tracking[]> {
  // Three searches of the index; one condition with "or" would go through all entries.
  const searches = [
    sql`trackedAt is null`,
    sql`trackedAt < ${earliest / 1000}`,
    sql`trackedAt > ${latest / 1000}`,
  ].map((time) => sql`select rowid from Tracking where ${time} and ${passing(filter)}`)
  return queryRecords(
    'Tracking',
    sql`where rowid in (${sql.join(searches, sql` union all `)}) ${newestFirst}`,
  )
}

export function getEntriesById(ids: readonly string[]): Promise<Tracking[]> {
  return queryRecords(
    'Tracking',
    sql`where id in (select value from json_each(${JSON.stringify(ids)})) and isDeleted = 0`,
  )
}

/** Whether the phone knows that the entry no longer exists on the server. */
export async function wasRemoved(id: string): Promise<boolean> {
  const query = toStatement(sql`select 1 from Removed where id = ${id}`)
  return (await withDatabase((database) => database.all(query))).length > 0
}

/** Those of the ids that the phone has an entry for, or had until it was deleted. */
export async function getKnownIds(ids: readonly string[]): Promise<Set<string>> {
  const query = toStatement(
    sql`select value from json_each(${JSON.stringify(ids)})
      where value in (select id from Tracking) or value in (select id from Removed)`,
  )
  const rows = await withDatabase((database) => database.all(query))
  return new Set(rows.map(([id]) => String(id)))
}

/** The sessions that came from a pump's memory, to tell which of its records are new. */
export function getEntriesOfPump(userName: string, pumpId: string): Promise<Tracking[]> {
  return queryRecords(
    'Tracking',
    sql`where pumpId = ${pumpId} and pumpRecordId >= 0 and userId = ${userName}`,
  )
}

/** How many entries of one type a baby has, and how long they took together. */
export async function getTotalsOfType(
  babyId: string,
  trackingType: number,
): Promise<{ count: number; seconds: number }> {
  const query = toStatement(
    sql`select count(*), total(durationTotal) from Tracking
      where babyId = ${babyId} and trackingType = ${trackingType} and isDeleted = 0`,
  )
  const [row] = await withDatabase((database) => database.all(query))
  return { count: Number(row?.[0] ?? 0), seconds: Number(row?.[1] ?? 0) }
}
