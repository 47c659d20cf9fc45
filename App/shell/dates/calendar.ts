/** Counting and comparing days in the phone's zone. */
import { now } from '#/platform/clock'

import { toDate, type Moment } from './moments'

const dayLength = 86_400_000

/** Numbers the calendar's days, so that a day of 23 or 25 hours counts as one. */
function dayNumber(moment: Moment): number {
  const date = toDate(moment)
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / dayLength
}

/** Whole weeks between two days, in either order. */
export function calculateWeeksBetween(one: Moment, other: Moment): number {
  return Math.floor(Math.abs(dayNumber(other) - dayNumber(one)) / 7)
}

/** From the first moment to the second in days, with fraction and sign. */
export function diffInDays(from: Moment, to: Moment): number {
  return (toDate(to).getTime() - toDate(from).getTime()) / dayLength
}

/** Whether the first date falls on the day of the second or later. */
export function isDateGreater(date: Moment, reference: Moment): boolean {
  return dayNumber(date) >= dayNumber(reference)
}

/** Whether an entry can be true: within the last ten years, and an hour ahead for clocks that differ. */
export function compareTimeWithPastAndFuture(moment: Moment, at: number = now()): boolean {
  const time = toDate(moment).getTime()
  const earliest = new Date(at)
  earliest.setFullYear(earliest.getFullYear() - 10)
  return time > earliest.getTime() && time < at + 3_600_000
}
