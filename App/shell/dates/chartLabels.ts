import { now } from '#/platform/clock'

import { type Moment, toDate, twoDigits } from './moments'

/** Labels of a day's hours: 00 to 23, or 12, 01 to 11 twice. */
export function getHours(is24: boolean): string[] {
  return Array.from({ length: 24 }, (_, hour) => twoDigits(is24 ? hour : hour % 12 || 12))
}

const weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']

/** The seven weekdays that end with the date's, the oldest first. */
export function getDays(date: Moment = now()): string[] {
  const next = toDate(date).getDay() + 1
  return [...weekdays.slice(next), ...weekdays.slice(0, next)]
}
