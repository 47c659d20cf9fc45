/**
 * Ages as people count them: a birthday begins at midnight where the phone is, and a day of 23 hours
 * or a month of 28 days is a whole one.
 */
import { diffInDays, formatDate, toDate } from '#/shell/dates'

/** Negative before the birth. */
export function daysSince(birthday: string, now: number): number {
  return Math.round(diffInDays(birthday, formatDate(now, 'YYYY-MM-DD')))
}

/** The same day of a later month, or that month's last day. */
export function addMonths(date: Date, months: number): Date {
  const next = new Date(date.getFullYear(), date.getMonth() + months + 1, 0)
  next.setDate(Math.min(date.getDate(), next.getDate()))
  return next
}

function wholeMonths(from: Date, now: number): number {
  const to = new Date(now)
  const months = (to.getFullYear() - from.getFullYear()) * 12 + to.getMonth() - from.getMonth()
  return addMonths(from, months).getTime() > now ? months - 1 : months
}

export function yearsAndMonthsSince(birthday: string, now: number) {
  const birth = toDate(birthday)
  const years = Math.floor(wholeMonths(birth, now) / 12)
  return { years, months: wholeMonths(addMonths(birth, years * 12), now) }
}
