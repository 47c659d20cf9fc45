/**
 * Days of the calendar and their order in a month. A day is its text, "2024-03-05", so that two days
 * compare as texts do and no clock change can move one.
 */
import { formatDate, type Moment, oneDay } from '#/shell/dates'

export type Day = string

/** "2024-03" */
export type Month = string

/** Some screens write a day as "2024/03/05". */
export function dashed<Given>(moment: Given): Given | string {
  return typeof moment === 'string' ? moment.replaceAll('/', '-') : moment
}

/** The day of a moment in the phone's zone. "" for what is no date. */
export function dayOf(moment: Moment | null | undefined): Day {
  return formatDate(dashed(moment) ?? '', 'YYYY-MM-DD')
}

export function addDays(day: Day, count: number): Day {
  return new Date(Date.parse(day) + count * oneDay).toISOString().slice(0, 10)
}

export function addMonths(month: Month, count: number): Month {
  const { year, index } = partsOf(month)
  return new Date(Date.UTC(year, index + count)).toISOString().slice(0, 7)
}

/** The month's number begins at 0. */
export function partsOf(month: Month): { year: number; index: number } {
  return { year: Number(month.slice(0, 4)), index: Number(month.slice(5, 7)) - 1 }
}

/** So many for every month: what stands below the calendar must not move under the thumb. */
export const weeksInGrid = 6

/** The month in rows of seven, with nothing in the places of the months beside it. */
export function weeksOf(month: Month, firstWeekday: 0 | 1): (Day | null)[][] {
  const first = `${month}-01`
  const before = (new Date(first).getUTCDay() - firstWeekday + 7) % 7
  return Array.from({ length: weeksInGrid }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const day = addDays(first, week * 7 + weekday - before)
      return day.startsWith(month) ? day : null
    }),
  )
}

export interface Limits {
  /** "" where there is no limit. */
  from: Day
  to: Day
}

export function isWithin(day: Day, { from, to }: Limits): boolean {
  return day >= from && (!to || day <= to)
}
