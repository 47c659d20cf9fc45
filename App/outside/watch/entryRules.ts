/** How what the watch has recorded becomes an entry. */
import {
  bottleValues,
  breastfeedingValues,
  nappyValues,
  sleepValues,
} from '#/services/entries/entryValues'
import { sessionValues, splitEvenly, type VolumeUnit } from '#/services/milk/amounts'
import { type Moment } from '#/shell/dates'

import { type WatchEntry } from './watchRequest'

/**
 * The fields that only this kind of entry has. Amounts and times go through the same helpers for
 * each unit, so a missing `metric` must be settled here, before the values are built.
 */
function ownValuesOf({ type, data }: WatchEntry, usersUnit: VolumeUnit) {
  const isBadSession = false
  switch (type) {
    case 'breast_feeding': {
      const { left_time: left, right_time: right, lastBreast } = data
      return breastfeedingValues({ left, right, lastBreast, isBadSession })
    }
    case 'bottle_feeding': {
      const bottle = bottleValues(data.feeding_type, data.total_amount, data.metric ?? usersUnit)
      return { ...bottle, quickTracking: false, isBadSession }
    }
    case 'diaper':
      return { ...nappyValues(data.type), quickTracking: false }
    case 'sleep':
      return { ...sleepValues(data.total_time), quickTracking: true }
    case 'pumping': {
      const { total_amount, total_time, metric, lastBreast } = data
      // The watch gives one total for a session, so it is halved: 90 ml becomes 45 on each side.
      const milk = { amounts: splitEvenly(total_amount), unit: metric ?? usersUnit }
      return {
        ...sessionValues({ ...milk, lastBreast, isBadSession }, total_time),
        savedMilk: false,
      }
    }
  }
}

/**
 * A breastfeeding entry keeps its start under a name of its own. Both the baby that the entry
 * belongs to and its `trackAt` follow from this moment.
 */
export function startOf({ type, data }: WatchEntry): Moment {
  return type === 'breast_feeding' ? data.left_created_date : data.created_date
}

/** An amount without a unit is in the user's, which is the one that the watch was told to show. */
export function valuesOf(entry: WatchEntry, usersUnit: VolumeUnit) {
  // The values of the kind come last, so they win over these defaults if both have a field.
  return { confirmed: true, remark: '', picture: '', ...ownValuesOf(entry, usersUnit) }
}
