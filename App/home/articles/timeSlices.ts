/** Which part of the journey the baby is in, and so which articles suit it. */
import { toDate } from '#/shell/dates'
import { type Timeline } from '#/storage/records'

import { daysSince } from '../babyCard/calendarAge'

/** Slices name their days in any form that the phone's engine reads, as "Thu, 01 Jan 2026 00:00:00 GMT". */
function timeOf(date: string): number {
  const time = toDate(date).getTime()
  return Number.isNaN(time) ? Date.parse(date) : time
}

export function findCurrentSlice(slices: readonly Timeline[], now: number): Timeline | undefined {
  return slices.find(({ startDate, endDate }) => timeOf(startDate) < now && now < timeOf(endDate))
}

/** A baby that has outgrown every slice keeps the articles of the last one. */
export function findSliceToShow(
  slices: readonly Timeline[],
  birthday: string | undefined,
  now: number,
): Timeline | undefined {
  const isBorn = birthday ? daysSince(birthday, now) >= 0 : false
  return findCurrentSlice(slices, now) ?? (isBorn ? slices.at(-1) : undefined)
}
