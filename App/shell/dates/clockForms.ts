/** Durations as a clock shows them, and the columns of the pickers that set them. */
import { now } from '#/platform/clock'

import { twoDigits } from './moments'

/** Stored values come as texts. What is no number counts as 0. */
type Amount = number | string | null | undefined

function wholePart(amount: Amount): number {
  const number = typeof amount === 'number' ? amount : parseFloat(amount ?? '')
  return Number.isFinite(number) ? Math.trunc(number) : 0
}

function split(seconds: number) {
  return {
    hours: Math.floor(seconds / 3600),
    minutes: Math.floor(seconds / 60) % 60,
    seconds: Math.floor(seconds % 60),
  }
}

export function getHHMMSS(amount: Amount) {
  const { hours, minutes, seconds } = split(wholePart(amount))
  return {
    getHours: hours,
    getMinutes: minutes,
    getSeconds: seconds,
    formatTime: [hours, minutes, seconds].map(twoDigits).join(' : '),
  }
}

/** "01:05:09"; more than 99 hours are written out. */
export function toHHMMSS(amount: Amount): string {
  const { hours, minutes, seconds } = split(wholePart(amount))
  return [hours, minutes, seconds].map(twoDigits).join(':')
}

/** "05:09": for times below an hour. */
export function getFormattedTime(amount: Amount): string {
  const { minutes, seconds } = split(wholePart(amount))
  return [minutes, seconds].map(twoDigits).join(':')
}

export function timeConvert(amount: number) {
  const { hours, minutes, seconds } = split(amount)
  return { rhours: hours, rminutes: minutes, rSeconds: seconds }
}

/** Kept for the maker, who named it; the app doesn't use it yet. */
export function formatTimer(value: number): string {
  return twoDigits(value)
}

export function getTotalMinHoursInSec(hours: Amount, minutes: Amount, seconds: Amount): number {
  const exactHours = Number(hours) || 0
  return Math.trunc(exactHours * 3600) + wholePart(minutes) * 60 + wholePart(seconds)
}

export interface PickerColumn {
  id: 'hours' | 'mins' | 'sec'
  label: string
  min: number
  max: number
}

/** Unless told otherwise, a session lasts an hour and 39 minutes at most. */
export function getArrayFromHMS(
  current: { readonly hours: Amount },
  maxHours?: number,
  maxMins?: number,
): PickerColumn[] {
  const longestMinutes = wholePart(current.hours) > 0 ? 39 : 59
  return [
    { id: 'hours', label: '', min: 0, max: maxHours || 1 },
    { id: 'mins', label: '', min: 0, max: maxMins || longestMinutes },
    { id: 'sec', label: '', min: 0, max: 59 },
  ]
}

/**
 * Whole seconds since a stored moment: what a stopwatch missed while it did not tick. A clock that
 * was set back takes no time away.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export function diffInSecFromCrntTime(start: Amount): number {
  const milliseconds = Number(start || NaN)
  return Number.isNaN(milliseconds) ? 0 : Math.max(0, Math.floor((now() - milliseconds) / 1000))
}
