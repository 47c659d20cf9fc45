/** How what the watch has recorded becomes an entry. */
import { type VolumeUnit } from '#/services/milk/amounts'
import { type Moment } from '#/shell/dates'
import { type TrackingUpload } from '#/state/serverRecords'

import { trackingTypes } from './messages'
import { type WatchEntry } from './watchRequest'

type Fields = Omit<TrackingUpload, 'id' | 'trackAt' | 'trackingType'>

function fieldsOf({ type, data }: WatchEntry, usersUnit: VolumeUnit): Fields {
  switch (type) {
    case 'breast_feeding':
      return {
        durationLeft: data.left_time,
        durationRight: data.right_time,
        durationTotal: data.left_time + data.right_time,
        lastBreast: data.lastBreast,
        quickTracking: true,
        isBadSession: false,
      }
    case 'bottle_feeding':
      return {
        amountTotal: data.total_amount,
        amountTotalUnit: data.metric ?? usersUnit,
        feedType: data.feeding_type,
        quickTracking: false,
        isBadSession: false,
      }
    case 'diaper':
      return { batchType: data.type, quickTracking: false }
    case 'sleep':
      return { durationTotal: data.total_time, quickTracking: true }
    case 'pumping': {
      const unit = data.metric ?? usersUnit
      return {
        durationLeft: data.total_time / 2,
        durationRight: data.total_time / 2,
        durationTotal: data.total_time,
        amountLeft: data.total_amount / 2,
        amountLeftUnit: unit,
        amountRight: data.total_amount / 2,
        amountRightUnit: unit,
        amountTotal: data.total_amount,
        amountTotalUnit: unit,
        lastBreast: data.lastBreast,
        quickTracking: true,
        isBadSession: false,
        savedMilk: false,
      }
    }
  }
}

export function startOf({ type, data }: WatchEntry): Moment {
  return type === 'breast_feeding' ? data.left_created_date : data.created_date
}

/** An amount without a unit is in the user's, which is the one that the watch was told to show. */
export function valuesOf(entry: WatchEntry, usersUnit: VolumeUnit) {
  return {
    trackingType: trackingTypes[entry.type],
    confirmed: true,
    remark: '',
    picture: '',
    ...fieldsOf(entry, usersUnit),
  }
}
