/** Which entry a pump's record becomes, and which record the pumping form belongs to. */
import { sha1 } from '@noble/hashes/legacy.js'
import { utf8ToBytes } from '@noble/hashes/utils.js'

import { uuidOf } from '#/platform/random/uuid'
import { type PumpSession, type SeenOnPump } from '#/state/home/pumpSessions'
import { type Tracking } from '#/storage/records'

import { type PumpSessionRecord } from '../protocols/sessionRecord'

/**
 * A record always gets the same ids, whichever phone of the account reads it and however often. So it is
 * one entry, and the database knows it again after it was deleted.
 */
export function idsOf(
  { account, pumpId, restarts = [] }: { account: string; pumpId: string; restarts?: number[] },
  index: number,
) {
  const idOf = (kind: string) =>
    uuidOf(sha1(utf8ToBytes([kind, account, pumpId, index, ...restarts].join())))
  return { entryId: idOf('entry'), containerId: idOf('container') }
}

/** Seconds by which the clocks of pump and phone may differ. */
const clockSlack = 5

export type StoredSession = Pick<Tracking, 'pumpRecordId' | 'trackAt' | 'durationTotal'>

/** Another session differs both in start and in length from the entries that have its index. */
export function compare(
  { index, start, duration }: PumpSessionRecord,
  entries: readonly StoredSession[],
): 'same' | 'other' | 'unknown' {
  const sameIndex = entries.filter(({ pumpRecordId }) => pumpRecordId === index)
  if (sameIndex.length === 0) return 'unknown'
  const agrees = sameIndex.some(
    ({ trackAt, durationTotal }) =>
      Math.abs(Date.parse(trackAt) / 1000 - start) <= clockSlack ||
      Math.abs(durationTotal - duration) <= 1,
  )
  return agrees ? 'same' : 'other'
}

/** Seconds by which a correction, or the pauses of a live session, may have moved an entry's start. */
const correctionSlack = 6 * 60 * 60

const isNearItsEntry = ({ index, start }: PumpSessionRecord, entries: readonly StoredSession[]) =>
  entries.some(
    ({ pumpRecordId, trackAt }) =>
      pumpRecordId === index && Math.abs(Date.parse(trackAt) / 1000 - start) <= correctionSlack,
  )

/**
 * Whether a pump has begun to count anew since its record `lastRecordIndex` was taken: most of its records
 * are other sessions than the entries of their indexes. One may agree by chance, and one may differ
 * because it was edited. A wrong yes would double entries, so in doubt the answer is no.
 */
export function countsAnew(
  records: readonly PumpSessionRecord[],
  entries: readonly StoredSession[],
  { lastRecordIndex, hasNewest }: { lastRecordIndex: number; hasNewest: boolean },
): boolean {
  const count = (outcome: ReturnType<typeof compare>, among = records) =>
    among.filter((record) => compare(record, entries) === outcome).length
  const later = records.filter(({ index }) => index > lastRecordIndex)
  // These were stored in the old count, and would be stored once more.
  if (count('same', later) > 0) return false

  const lead = count('other') - count('same')
  const shortfall = lastRecordIndex - Math.max(...records.map(({ index }) => index))
  // No index is missing, so corrected entries alone must not make a reset.
  if (shortfall <= 0) return lead > 1 && !records.some((each) => isNearItsEntry(each, entries))
  // With no entry to compare, only the indexes tell. The very last session may have left no record.
  if (count('unknown') === records.length) return hasNewest && shortfall > 1
  return lead > 0
}

/** By its index where that is known, else by the time during which the session was seen under way. */
export function findRecordOf(
  { index, start, duration }: PumpSession,
  records: readonly PumpSessionRecord[],
): PumpSessionRecord | undefined {
  if (index !== undefined) return records.find((record) => record.index === index)
  const distance = (record: PumpSessionRecord) => Math.abs(record.start - start)
  return records
    .filter((record) => record.start <= start + Math.max(duration, clockSlack))
    .filter((record) => record.start + record.duration > start + clockSlack)
    .sort((one, other) => distance(one) - distance(other))[0]
}

/** Whether a session that is under way is the one that was seen before. A pump's time never goes back. */
export const isSameSession = (before: PumpSession, shown: SeenOnPump, index?: number) =>
  index !== undefined && before.index !== undefined
    ? index === before.index
    : shown.duration >= before.duration

/** When a session began that has lasted so long by now (milliseconds), if it was never paused. */
export const reckonedStart = (duration: number, now: number) => Math.floor(now / 1000) - duration

/**
 * A record knows the true start, also of a session with pauses. But a pump can lose its clock: then the
 * session began when it was `seen` to. Nothing if nobody has seen it.
 */
export function startOf(
  { start, statusFlags }: PumpSessionRecord,
  seen?: number,
): number | undefined {
  const isOutOfPlace =
    seen !== undefined && (start > seen + clockSlack || start < seen - correctionSlack)
  return statusFlags?.timestampInvalid || isOutOfPlace ? seen : start
}

/** A session as the phone has seen it, completed by its record if that has come. */
export function liveRecord(
  { start, duration, level, phase, pattern }: PumpSession,
  index: number,
  record?: PumpSessionRecord,
): PumpSessionRecord {
  const seen = { index, start, duration, level, phase, pattern }
  const isOlderFamily = pattern !== undefined
  return {
    ...(isOlderFamily ? { ...seen, goalTime: 0 } : (record ?? seen)),
    statusFlags: record?.statusFlags,
    duration: Math.max(duration, record?.duration ?? 0),
    start: (record && startOf(record, start)) ?? start,
  }
}
