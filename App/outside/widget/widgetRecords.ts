/** The two records of the home-screen widget. */
import {
  type WidgetFeed,
  type WidgetLastSessions,
  type WidgetNappy,
  type WidgetRecordPair,
  type WidgetUnit,
  type WidgetVolume,
} from '#/platform/extensions'
import { inUnit } from '#/services/milk/amounts'
import { trackingTypes } from '#/shell/constants/trackingKinds'
import { roundTo } from '#/shell/units/conversions'
import { getVolumeUnits } from '#/shell/units/unitSystem'
import { getEntriesOfType, getEntryPage } from '#/storage/entries'
import { orElse } from '#/storage/failure'
import { type Tracking } from '#/storage/records'

import { readHeldMilk } from '../latest'

export function loggedOutRecords(isNewTracking?: boolean): WidgetRecordPair {
  const error = 'User not logged In'
  return {
    virtualStorage: { type: 'milk_storage', error, data: {} },
    lastSession: { type: 'last_sessions', isNewTracking, error, data: { session_state: 2 } },
  }
}

function feedOf({ trackAt, durationTotal, durationLeft, durationRight }: Tracking): WidgetFeed {
  const feed = { created_date: trackAt, total_time: durationTotal }
  if (durationLeft > 0) return { ...feed, side: durationRight > 0 ? 'B' : 'L' }
  return durationRight > 0 ? { ...feed, side: 'R' } : feed
}

const volumeIn =
  (metric: WidgetUnit) =>
  ({ trackAt, amountTotal, amountTotalUnit }: Tracking): WidgetVolume => ({
    created_date: trackAt,
    total_amount: inUnit(metric, amountTotal, amountTotalUnit) || 0,
    metric,
  })

function nappyOf({ trackAt, batchType }: Tracking): WidgetNappy {
  const type = (['Pee', 'Poo', 'Both'] as const)[batchType - 1]
  return { created_date: trackAt, ...(type && { type }) }
}

async function readEntries(babyId: string, unit: WidgetUnit): Promise<WidgetLastSessions['data']> {
  // A contraction is the mother's, also where it names a baby.
  if (!babyId || (await getEntryPage({ of: { babyId } }, 1)).length === 0) return {}
  const newest = async <Item>(type: number, itemOf: (entry: Tracking) => Item) => {
    const entries = await getEntriesOfType(babyId, type, 3)
    return entries.length > 0 ? entries.map(itemOf) : undefined
  }
  return {
    session_state: 1,
    breast_feeding: await newest(trackingTypes.TRACKING_TYPE_BREASTFEEDING, feedOf),
    pumping: await newest(trackingTypes.TRACKING_TYPE_PUMPING, volumeIn(unit)),
    bottle: await newest(trackingTypes.TRACKING_TYPE_BOTTLE, volumeIn(unit)),
    diaper: await newest(trackingTypes.TRACKING_TYPE_DIAPER, nappyOf),
  }
}

/** Rejects when the milk can't be read. Entries that can't be read are left out. */
export async function returnMilkData(
  userName: string,
  babyId: string,
  isNewTracking?: boolean,
): Promise<WidgetRecordPair> {
  const metric = await getVolumeUnits()
  const [milk, data] = await Promise.all([
    readHeldMilk(userName, metric),
    orElse({}, () => readEntries(babyId, metric)),
  ])
  const total = milk.reduce((sum, { amount }) => sum + amount, 0)
  return {
    virtualStorage: {
      type: 'milk_storage',
      error: '',
      data: { metric, amount: roundTo(2, total) },
    },
    lastSession: { type: 'last_sessions', isNewTracking, error: '', data },
  }
}
