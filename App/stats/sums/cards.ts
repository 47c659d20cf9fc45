/** Which cards the dashboard lists. */
import { GlobalConstants } from '#/shell/constants'
import { dayAsWritten, newestFirst } from '#/shell/dates'
import { type Tracking } from '#/storage/records'

import { aggregateOf, placeholder, type StatsAggregate } from './aggregate'
import {
  isEmptyMeasurement,
  isGrowthType,
  isWhoShown,
  type Shown,
  shownEntries,
  typeOf,
} from './period'

/** The cards of the view of all types, in their order. */
export const cardTypes = [
  GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  GlobalConstants.TRACKING_TYPE_PUMPING,
  GlobalConstants.TRACKING_TYPE_BOTTLE,
  GlobalConstants.TRACKING_TYPE_WEIGHT,
  GlobalConstants.TRACKING_TYPE_GROWTH,
  GlobalConstants.TRACKING_TYPE_DIAPER,
  GlobalConstants.TRACKING_TYPE_SLEEP,
] as const

export const cardKey = (item: StatsAggregate) => `${typeOf(item)} ${item.trackAt}`

/**
 * One card for the shown type and period; in the WHO view one for each day with a measurement, the
 * oldest first. The view of all types always has all of its cards: for a type without entries on the
 * day, it falls back on `latest`, each type's last entries until then.
 */
export function summaryCards(
  entries: readonly Tracking[],
  shown: Shown,
  latest: readonly Tracking[] = [],
): StatsAggregate[] {
  const { type, day, isImperial } = shown
  if (type === GlobalConstants.TRACKING_TYPE_DAILY_TRACK) return []
  const taken = shownEntries(entries, shown)
  if (type !== GlobalConstants.TRACKING_TYPE_SELECT_ALL) {
    const groups = isWhoShown(shown) ? taken.map((entry) => [entry]).reverse() : [taken]
    return groups.flatMap((group) => aggregateOf(group, isImperial) ?? [])
  }
  const earlier = newestFirst(
    latest.filter((entry) => dayAsWritten(entry.trackAt) <= day && !isEmptyMeasurement(entry)),
  )
  return cardTypes.map((cardType) => {
    const isOfType = (entry: Tracking) => typeOf(entry) === cardType
    const ofTheDay = taken.filter(isOfType)
    const last = earlier.find(isOfType)
    // A measurement holds until the next one.
    const group = ofTheDay.length === 0 && last && isGrowthType(cardType) ? [last] : ofTheDay
    return aggregateOf(group, isImperial) ?? placeholder(cardType, last?.trackAt)
  })
}
