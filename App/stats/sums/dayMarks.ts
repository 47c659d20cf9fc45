/** The marks of the daily overview: a column for each type, a row for each hour. */
import { dayAsWritten, hourAsWritten } from '#/shell/dates'
import { type Tracking } from '#/storage/records'

import { hoursOf, overviewTypes, typeOf } from './period'

/** An entry marks the hours from `first` to `last` of the day. */
export interface DayMark {
  entry: Tracking
  column: number
  first: number
  last: number
}

/**
 * Takes the entries of the day and those of the day before that reach into it, newest first. An entry
 * that begins in an hour which another one of its day has marked adds nothing.
 */
export function dayMarks(entries: readonly Tracking[], day: string): DayMark[] {
  const marks: DayMark[] = []
  for (const entry of entries) {
    const column = overviewTypes.findIndex((type) => type === typeOf(entry))
    const hour = Math.floor(hourAsWritten(entry.trackAt))
    const ownDay = dayAsWritten(entry.trackAt)
    const isTaken = marks.some(
      (mark) =>
        mark.column === column &&
        mark.first <= hour &&
        hour <= mark.last &&
        dayAsWritten(mark.entry.trackAt) === ownDay,
    )
    const start = ownDay < day ? hour - 24 : hour
    const first = Math.max(0, start)
    const last = Math.min(23, start + Math.max(1, Math.ceil(hoursOf(entry))) - 1)
    if (column >= 0 && !isTaken && first <= last) marks.push({ entry, column, first, last })
  }
  return marks
}
