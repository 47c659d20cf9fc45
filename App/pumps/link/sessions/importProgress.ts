/**
 * How far the records of each pump have been taken. The server only tells the highest index that it has:
 *
 *     the connection breaks before records 8 and 9 are imported; session 10 is saved live
 *     the server says 10, and 8 and 9 would never be asked for
 */
import { GlobalConstants } from '#/shell/constants'
import { getEntriesOfPump } from '#/storage/entries'
import { orElse } from '#/storage/failure'
import { changeStoredList, readStoredList } from '#/storage/storedList'

import { type PumpSessionRecord } from '../protocols/sessionRecord'

import { countsAnew, idsOf } from './sessionRules'

export interface ImportProgress {
  /** No record up to this one is missing; -1 before the first. */
  lastRecordIndex: number
  /** The highest index that this phone has set out to store. Above the other, an import is owed. */
  highestIndex: number
  /** For each time that the pump has begun to count anew, as after a reset: the index it had reached. */
  restarts?: number[]
}

interface PumpOfAccount {
  account: string
  pumpId: string
}

type Stored = ImportProgress & PumpOfAccount

const isSame = (one: PumpOfAccount, other: PumpOfAccount) =>
  one.account === other.account && one.pumpId === other.pumpId

export async function readProgress(pump: PumpOfAccount): Promise<ImportProgress | undefined> {
  const all = await readStoredList<Stored>(GlobalConstants.PUMP_IMPORTS)
  return all.find((each) => isSame(each, pump))
}

export async function keepProgress({ account, pumpId }: PumpOfAccount, progress: ImportProgress) {
  const kept = { ...progress, account, pumpId }
  await changeStoredList<Stored>(GlobalConstants.PUMP_IMPORTS, (all) => [
    ...all.filter((each) => !isSame(each, kept)),
    kept,
  ])
}

/** The server's index counts unless an import is owed: another phone may have taken records since. */
export function atLinkStart(known: ImportProgress | undefined, onServer = -1): ImportProgress {
  if (known && known.highestIndex > known.lastRecordIndex) return known
  // The server goes on telling the highest index from before a restart.
  const isOutdated = known?.restarts?.some((reached) => onServer <= reached)
  const index = Math.max(known?.lastRecordIndex ?? -1, isOutdated ? -1 : onServer)
  return { ...known, lastRecordIndex: index, highestIndex: index }
}

/** The entries of the pump's present count. Before its first restart, any entry may have any id. */
export async function entriesOfCount(pump: PumpOfAccount & Pick<ImportProgress, 'restarts'>) {
  const entries = await getEntriesOfPump(pump.account, pump.pumpId)
  return entries.filter(
    ({ id, pumpRecordId }) => !pump.restarts || id === idsOf(pump, pumpRecordId).entryId,
  )
}

/** What the record that was taken last has become. Nothing if the database can't tell. */
export async function entriesTakenLast(
  { account, pumpId }: PumpOfAccount,
  { lastRecordIndex, restarts }: ImportProgress,
) {
  if (lastRecordIndex < 0) return []
  const entries = await orElse([], () => entriesOfCount({ account, pumpId, restarts }))
  return entries.filter(({ pumpRecordId }) => pumpRecordId === lastRecordIndex)
}

/**
 * The progress from which to go on, if `records` show that the pump counts anew. With `hasNewest`, the
 * pump's newest record is among them.
 */
export async function progressAfterReset(
  { account, pumpId }: PumpOfAccount,
  progress: ImportProgress,
  records: readonly PumpSessionRecord[],
  hasNewest: boolean,
): Promise<ImportProgress | undefined> {
  const restarts = [...(progress.restarts ?? []), progress.highestIndex]
  // Another phone may have noticed it first, and stored these very records.
  const earlier = (await entriesOfCount({ account, pumpId, restarts: progress.restarts })).filter(
    ({ id, pumpRecordId }) => id !== idsOf({ account, pumpId, restarts }, pumpRecordId).entryId,
  )
  if (!countsAnew(records, earlier, { ...progress, hasNewest })) return undefined
  return { lastRecordIndex: -1, highestIndex: -1, restarts }
}

export function beforeStoring(progress: ImportProgress, indexes: readonly number[]) {
  return { ...progress, highestIndex: Math.max(progress.highestIndex, ...indexes) }
}

/** With `isAllThereIs` the pump has sent all that it has, so a gap is a record that it no longer holds. */
export function afterStoring(
  progress: ImportProgress,
  indexes: readonly number[],
  isAllThereIs: boolean,
): ImportProgress {
  let { lastRecordIndex } = progress
  if (isAllThereIs) {
    lastRecordIndex = Math.max(lastRecordIndex, ...indexes)
    return { ...progress, lastRecordIndex }
  }
  while (indexes.includes(lastRecordIndex + 1)) lastRecordIndex += 1
  return { ...progress, lastRecordIndex }
}
