/** Which days the lists of entries are asked for. */
import { oneDay } from '#/shell/dates/lengths'

/** A phone of the family may have been offline for so long before its entries reach the server. */
const lateness = 14 * oneDay

/** The phone's clock may be slow, and the family's newest entries come all the same. */
export const slowness = 2 * oneDay

/** "YYYY-MM-DD" in UTC. The phone's own date can differ by a day, which the window allows for. */
const dateOf = (time: number) => new Date(time).toISOString().slice(0, 10)

export interface Days {
  readonly startDate: string
  readonly endDate: string
}

/**
 * From the last download, not from the newest entry: that may be the user's own, made before the
 * phone had downloaded earlier ones of the rest of the family. `until` is for those who know the end.
 */
export function recentDays(recentAt: number, now: number, until = now + slowness): Days {
  const from = Math.min(recentAt || now, now) - lateness
  return { startDate: dateOf(from), endDate: dateOf(until + oneDay) }
}

/** The day of an entry, with the one before and after: it is written in the zone where that was made. */
export const daysAround = (time: number): Days => ({
  startDate: dateOf(time - oneDay),
  endDate: dateOf(time + oneDay),
})
