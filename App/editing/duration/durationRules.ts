/** How long an entry may last, and how the durations of a feed hang together. All are seconds. */
import { getArrayFromHMS, type PickerColumn, timeConvert } from '#/shell/dates'

/** 100 minutes: the most for one breast, and for a pumping session. */
export const longestSide = 6000
const longestFeed = 2 * longestSide

/** The last duration that each picker offers. */
export const pickerEnds = {
  side: longestSide - 1,
  feed: longestFeed - 1,
  sleep: 100 * 3600 - 1,
}

/** In the picker's last hour the minutes end early. */
export function columnsUpTo(end: number, hours: number): PickerColumn[] {
  const { rhours: lastHour, rminutes: lastMinute } = timeConvert(end)
  return getArrayFromHMS({ hours }, lastHour, hours >= lastHour ? lastMinute : 59)
}

export interface Sides {
  left: number
  right: number
}

export interface FeedDurations extends Sides {
  /** Only shown. As it was picked, it can be a second more than the sides together. */
  total: number
}

const ofSides = (sides: Sides): FeedDurations => ({ ...sides, total: sides.left + sides.right })

/** A side that the user has left alone is the entry's, and may be corrected elsewhere meanwhile. */
export const withPicks = (entry: Sides, picked: Partial<FeedDurations>): FeedDurations => ({
  ...ofSides({ ...entry, ...picked }),
  ...picked,
})

/** A pick that is too long leaves 0 in its place. */
export function afterPick(before: Sides, row: keyof FeedDurations, seconds: number) {
  if (row === 'total') {
    const isTooLong = seconds > longestFeed
    const total = isTooLong ? 0 : seconds
    const half = Math.floor(total / 2)
    return { isTooLong, durations: { total, left: half, right: half } }
  }
  const other = row === 'left' ? before.right : before.left
  const isTooLong = seconds > longestSide || seconds + other > longestFeed
  return { isTooLong, durations: ofSides({ ...before, [row]: isTooLong ? 0 : seconds }) }
}
