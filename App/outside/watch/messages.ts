/** The messages that the watch gets. Their field names are the watch app's. */
import { type WatchMessage } from '#/platform/watch'
import { ContainerType, Location } from '#/services/milk/containerRules'
import { GlobalConstants } from '#/shell/constants'
import { diffInDaysFromNow } from '#/shell/dates'
import { batchTypes, feedTypes } from '#/shell/entryCodes'
import { roundTo } from '#/shell/units/conversions'
import { type Tracking, type VirtualFreezerSchema } from '#/storage/records'

export const trackingTypes = {
  breast_feeding: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  pumping: GlobalConstants.TRACKING_TYPE_PUMPING,
  bottle_feeding: GlobalConstants.TRACKING_TYPE_BOTTLE,
  diaper: GlobalConstants.TRACKING_TYPE_DIAPER,
  sleep: GlobalConstants.TRACKING_TYPE_SLEEP,
}

export type WatchEntryKind = keyof typeof trackingTypes

export const loggedOut: WatchMessage = {
  type: 'app_access',
  errorMessage: 'User has not logged in yet',
  data: { user_info: {} },
}

export const serverFailure: WatchMessage = {
  type: 'dashboard_details',
  errorMessage: 'Server Error',
  data: {},
}

type Container = Pick<VirtualFreezerSchema, 'amount' | 'location' | 'containerType'>

function stockOf(containers: readonly Container[]) {
  const bottles = containers.filter(({ containerType }) => containerType === ContainerType.bottle)
  const total = containers.reduce((sum, { amount }) => sum + amount, 0)
  return {
    total: roundTo(2, total),
    number_of_bags: containers.length - bottles.length,
    number_of_bottles: bottles.length,
  }
}

/** The amounts are in `metric` already. */
export function milkStorageOf(containers: readonly Container[], metric: string) {
  return {
    metric,
    fridge: stockOf(containers.filter(({ location }) => location === Location.fridge)),
    freezer: stockOf(containers.filter(({ location }) => location !== Location.fridge)),
  }
}

const feedNames: Partial<Record<number, string>> = {
  [feedTypes.breastMilk]: 'Breast Milk',
  [feedTypes.formula]: 'Formula',
  [feedTypes.mix]: 'Mix',
}

const nappyNames: Partial<Record<number, string>> = {
  [batchTypes.pee]: 'Pee',
  [batchTypes.poo]: 'Poo',
  [batchTypes.both]: 'Both',
}

function sideOf({ durationLeft, durationRight }: Tracking): string {
  if (durationLeft > 0) return durationRight > 0 ? 'Both' : 'Left'
  return durationRight > 0 ? 'Right' : ''
}

/** `newest` has at most one entry of each type. */
export function entryRecordsOf(newest: readonly Tracking[], now: number) {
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
    breast_feeding: record('breast_feeding', (entry) => ({ side: sideOf(entry) })),
    bottle_storage: record('bottle_feeding', (entry) => ({
      type: feedNames[entry.feedType] ?? '',
    })),
    diaper: record('diaper', (entry) => ({ type: nappyNames[entry.batchType] ?? '' })),
    sleep: record('sleep', (entry) => ({ total_sleep_time: entry.durationTotal })),
  }
}
