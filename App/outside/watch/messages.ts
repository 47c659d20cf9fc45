/** The messages that the watch gets. Their field names are the watch app's. */
import { type WatchMessage } from '#/platform/watch'
import { totalIn } from '#/services/milk/amounts'
import { GlobalConstants } from '#/shell/constants'
import { diffInDaysFromNow } from '#/shell/dates'
import { ContainerType, feedTypes, Location } from '#/shell/entryCodes'
import { type Tracking, type VirtualFreezerSchema } from '#/storage/records'

import { nappyNames, sidesFed } from '../latest'

/**
 * Maps the watch's names to the codes in stored records. The keys also make up `WatchEntryKind`,
 * and `readNewest` queries once for each value, so a kind added here is read from the database as
 * well.
 */
export const trackingTypes = {
  breast_feeding: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  pumping: GlobalConstants.TRACKING_TYPE_PUMPING,
  bottle_feeding: GlobalConstants.TRACKING_TYPE_BOTTLE,
  diaper: GlobalConstants.TRACKING_TYPE_DIAPER,
  sleep: GlobalConstants.TRACKING_TYPE_SLEEP,
}

export type WatchEntryKind = keyof typeof trackingTypes

/**
 * Has the type of a normal `app_access` message, but no user in it. Whatever the watch asks while
 * nobody is signed in, this is the reply.
 */
export const loggedOut: WatchMessage = {
  type: 'app_access',
  errorMessage: 'User has not logged in yet',
  data: { user_info: {} },
}

/**
 * The type stays `dashboard_details` whichever request failed. After a partly refused batch it
 * follows the acknowledgement as a second message.
 */
export const serverFailure: WatchMessage = {
  type: 'dashboard_details',
  errorMessage: 'Server Error',
  data: {},
}

type Container = Pick<VirtualFreezerSchema, 'amount' | 'unit' | 'location' | 'containerType'>

/**
 * Whatever is not a bottle counts as a bag. A bag of 100 ml and a bottle of 50 ml give a total of
 * 150, one bag and one bottle.
 */
function stockOf(unit: string, containers: readonly Container[]) {
  const bottles = containers.filter(({ containerType }) => containerType === ContainerType.bottle)
  return {
    total: totalIn(unit, containers),
    number_of_bags: containers.length - bottles.length,
    number_of_bottles: bottles.length,
  }
}

/** `metric` is the user's unit. */
export function milkStorageOf(containers: readonly Container[], metric: string) {
  // Any location other than the fridge counts as the freezer, so no container drops out of both
  // sums.
  return {
    metric,
    fridge: stockOf(
      metric,
      containers.filter(({ location }) => location === Location.fridge),
    ),
    freezer: stockOf(
      metric,
      containers.filter(({ location }) => location !== Location.fridge),
    ),
  }
}

const feedNames: Partial<Record<number, string>> = {
  [feedTypes.breastMilk]: 'Breast Milk',
  [feedTypes.formula]: 'Formula',
  [feedTypes.mix]: 'Mix',
}

/** `newest` has at most one entry of each type. */
export function entryRecordsOf(newest: readonly Tracking[], now: number) {
  // A kind without an entry becomes an empty object, so its key is still in the message. The two
  // dates are set after the details and would replace fields of the same name.
  function record(kind: WatchEntryKind, details: (entry: Tracking) => object) {
    const entry = newest.find(({ trackingType }) => trackingType === trackingTypes[kind])
    if (!entry) return {}
    const date = entry.trackAt
    return { ...details(entry), last_time: diffInDaysFromNow(date, now), date }
  }
  return {
    pumping: record('pumping', ({ amountTotal, amountTotalUnit }) => ({
      total_amount: amountTotal,
      metric: amountTotalUnit,
    })),
    breast_feeding: record('breast_feeding', (entry) => ({ side: sidesFed(entry) ?? '' })),
    bottle_storage: record('bottle_feeding', (entry) => ({
      type: feedNames[entry.feedType] ?? '',
    })),
    diaper: record('diaper', (entry) => ({ type: nappyNames[entry.batchType] ?? '' })),
    sleep: record('sleep', (entry) => ({ total_sleep_time: entry.durationTotal })),
  }
}
