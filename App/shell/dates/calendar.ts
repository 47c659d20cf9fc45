/** Counting and comparing days in the phone's zone. */
import { now } from '#/platform/clock'

import { oneDay, oneHour } from './lengths'
import { toDate, type Moment } from './moments'

/** Numbers the calendar's days, so that a day of 23 or 25 hours counts as one. */
function dayNumber(moment: Moment): number {
  const date = toDate(moment)
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / oneDay
}

/** Whole weeks between two days, in either order. */
export function calculateWeeksBetween(one: Moment, other: Moment): number {
  return Math.floor(Math.abs(dayNumber(other) - dayNumber(one)) / 7)
}

/** From the first moment to the second in days, with fraction and sign. */
export function diffInDays(from: Moment, to: Moment): number {
  return (toDate(to).getTime() - toDate(from).getTime()) / oneDay
}

/**
 * Whether the first date falls on the day of the second or later.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function isDateGreater(date: Moment, reference: Moment): boolean {
  return dayNumber(date) >= dayNumber(reference)
}

/** Whether an entry can be true: within the last ten years, and an hour ahead for clocks that differ. */
export function compareTimeWithPastAndFuture(moment: Moment, at: number = now()): boolean {
  const time = toDate(moment).getTime()
  const earliest = new Date(at)
  earliest.setFullYear(earliest.getFullYear() - 10)
  return time > earliest.getTime() && time < at + oneHour
}
