/**
 * A date and time as the phone's clock shows them, "2024-03-05T14:07", taken apart for the entry rows
 * and put together again from what the user picks. The rows hold hour and minute as two digits.
 */
import { formatDate, type Moment, toDate, twoDigits } from '#/shell/dates'

export type WallTime = string

/** The places of the switch beside a 12-hour time. */
export const AM = 1
export const PM = 2
export type HalfOfDay = typeof AM | typeof PM

export const wallTimeOf = (moment: Moment): WallTime => formatDate(moment, 'YYYY-MM-DDTHH:mm')

/**
 * The moment that a time stands for. In the night when the clocks go back an hour comes twice: a time
 * that still reads as it was given is the one that was given.
 */
export function momentOf(time: WallTime, given: Date): Date {
  return wallTimeOf(given) === time ? given : toDate(time)
}

const hourOf = (time: WallTime) => Number(time.slice(11, 13))

export function shownTime(time: WallTime, is12Hour: boolean) {
  const hour = hourOf(time)
  return {
    hour: twoDigits(is12Hour ? hour % 12 || 12 : hour),
    min: time.slice(14, 16),
    half: hour < 12 ? AM : PM,
  } as const
}

/** A 12-hour clock keeps the half of the day that its switch shows. */
export function withTime(time: WallTime, hour: string, min: string, is12Hour: boolean): WallTime {
  const picked = Number(hour)
  const ofDay = is12Hour ? (picked % 12) + (hourOf(time) < 12 ? 0 : 12) : picked
  return `${time.slice(0, 11)}${twoDigits(ofDay)}:${twoDigits(Number(min))}`
}

export function withHalf(time: WallTime, half: HalfOfDay): WallTime {
  return `${time.slice(0, 11)}${twoDigits((hourOf(time) % 12) + (half === PM ? 12 : 0))}${time.slice(13)}`
}

/** `day` may carry a time, which is left out. */
export function withDay(time: WallTime, day: string): WallTime {
  return day.slice(0, 10) + time.slice(10)
}
