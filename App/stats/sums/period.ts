/** Which entries the dashboard takes. An entry's day and hour are those written in it. */
import { addDays } from '#/components/calendar'
import { GlobalConstants } from '#/shell/constants'
import { dayAsWritten, hourAsWritten, newestFirst } from '#/shell/dates'
import { type Days } from '#/storage/entries'
import { type Tracking } from '#/storage/records'

import { type StatsType } from '../typeRow/statsHeaderConfig'

const {
  TRACKING_TYPE_SELECT_ALL: all,
  TRACKING_TYPE_DAILY_TRACK: overview,
  TRACKING_TYPE_WEIGHT: weight,
  TRACKING_TYPE_GROWTH: length,
} = GlobalConstants

/** Weight and length are shown as bars, or on the WHO's growth curves. */
export type GraphType = 'stat' | 'who'

/** What the user has chosen to see on the dashboard. */
export interface Shown {
  type: StatsType
  /** "YYYY-MM-DD": the day, or the last of the seven. */
  day: string
  /** One day, not seven. */
  isTodaySelected: boolean
  isImperial: boolean
  graphType: GraphType
}

export const isGrowthType = (type: StatsType) => type === weight || type === length

export function isWhoShown({ type, graphType }: Pick<Shown, 'type' | 'graphType'>): boolean {
  return isGrowthType(type) && graphType === 'who'
}

/** Some views have no seven-day form. */
export function isOneDay(shown: Shown): boolean {
  return shown.isTodaySelected || shown.type === all || shown.type === overview || isWhoShown(shown)
}

/** The daily overview also needs the day before, whose sleep may last past midnight. */
export function daysToRead(shown: Shown): Days {
  const before = shown.type === overview ? 1 : isOneDay(shown) ? 0 : 6
  return { from: addDays(shown.day, -before), to: shown.day }
}

/** A contraction is stored with the type of a breastfeeding. */
export function typeOf({
  isMother,
  trackingType,
}: Pick<Tracking, 'isMother' | 'trackingType'>): number {
  return isMother ? GlobalConstants.TRACKING_TYPE_CONTRACTION : trackingType
}

/** The types of the daily overview, in the order of its columns. */
export const overviewTypes = [
  GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  GlobalConstants.TRACKING_TYPE_PUMPING,
  GlobalConstants.TRACKING_TYPE_BOTTLE,
  GlobalConstants.TRACKING_TYPE_DIAPER,
  GlobalConstants.TRACKING_TYPE_SLEEP,
] as const

export const hoursOf = ({ durationTotal }: Tracking) => (durationTotal || 0) / 3600

/** As the latest of its day, a weight or length without an amount would hide the real one. */
export function isEmptyMeasurement(entry: Tracking): boolean {
  const type = typeOf(entry)
  return (type === weight && !(entry.weight > 0)) || (type === length && !(entry.height > 0))
}

/** The entries of the shown type and period, newest first. The WHO view takes one of every day. */
export function shownEntries(given: readonly Tracking[], shown: Shown): Tracking[] {
  const { type } = shown
  const entries = given.filter((entry) => !isEmptyMeasurement(entry))
  if (isWhoShown(shown)) {
    return getUniqueArrForWHO(newestFirst(entries.filter((entry) => typeOf(entry) === type)))
  }
  const { from, to } = daysToRead(shown)
  const belongs = (entry: Tracking) => {
    const day = dayAsWritten(entry.trackAt)
    if (day < from || day > to) return false
    if (type !== overview) return type === all || typeOf(entry) === type
    const reachesTheDay = day === to || hourAsWritten(entry.trackAt) + hoursOf(entry) > 24
    return reachesTheDay && overviewTypes.some((column) => column === typeOf(entry))
  }
  return newestFirst(entries.filter(belongs))
}

/** The first entry of each day. */
function getUniqueArrForWHO(entries: readonly Tracking[]): Tracking[] {
  const byDay = new Map<string, Tracking>()
  for (const entry of entries) {
    const day = dayAsWritten(entry.trackAt)
    if (!byDay.has(day)) byDay.set(day, entry)
  }
  return [...byDay.values()]
}
