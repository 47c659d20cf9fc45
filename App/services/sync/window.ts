/** Which part of the entries a download asks for. */
import { type Downloaded } from '#/storage/downloads'

const day = 24 * 60 * 60_000

/** A phone of the family may have been offline for so long before its entries reach the server. */
const lateness = 14 * day

/** So often everything is read again, for changes of entries that are older still. */
const wholeEvery = 7 * day

/** "YYYY-MM-DD", a day earlier or later than anywhere on earth. */
const dateOf = (time: number) => new Date(time).toISOString().slice(0, 10)

export interface Days {
  readonly startDate: string
  readonly endDate: string
}

/** Without a start and an end: everything. */
export const always: Days = { startDate: '', endDate: '' }

/**
 * Not from the newest entry on: that may be the user's own, made while the phone had yet to hear of
 * earlier ones from the rest of the family.
 */
export function recentDays({ recentAt }: Downloaded, now: number): Days {
  const from = Math.min(recentAt || now, now) - lateness
  return { startDate: dateOf(from), endDate: dateOf(now + day) }
}

/** Also due when a baby has joined whose entries have never been read. */
export function isWholeDue(
  { wholeAt, babies }: Downloaded,
  now: number,
  currentBabies: readonly string[],
): boolean {
  return now - wholeAt >= wholeEvery || currentBabies.some((baby) => !babies.includes(baby))
}
