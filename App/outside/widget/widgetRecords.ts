/** The two records of the home-screen widget. */
import {
  type WidgetFeed,
  type WidgetLastSessions,
  type WidgetNappy,
  type WidgetRecordPair,
  type WidgetUnit,
  type WidgetVolume,
} from '#/platform/extensions'
import { totalIn, volumeIn } from '#/services/milk/amounts'
import { trackingTypes } from '#/shell/constants/trackingKinds'
import { getVolumeUnits } from '#/shell/units/unitSystem'
import { getEntriesOfType, getEntryPage } from '#/storage/entries'
import { orElse } from '#/storage/failure'
import { type Tracking } from '#/storage/records'

import { nappyNames, readHeldMilk, sidesFed } from '../latest'

/**
 * Both records carry the error and no entries, so the widget gets the same pair of records as
 * after returnMilkData.
 */
export function loggedOutRecords(isNewTracking?: boolean): WidgetRecordPair {
  const error = 'User not logged In'
  return {
    virtualStorage: { type: 'milk_storage', error, data: {} },
    lastSession: { type: 'last_sessions', isNewTracking, error, data: { session_state: 2 } },
  }
}

const sideLetters = { Left: 'L', Right: 'R', Both: 'B' } as const

/**
 * The side is left out, not set to undefined, when sidesFed finds none.
 */
function feedOf(entry: Tracking): WidgetFeed {
  const sides = sidesFed(entry)
  return {
    created_date: entry.trackAt,
    total_time: entry.durationTotal,
    ...(sides && { side: sideLetters[sides] }),
  }
}

/**
 * Takes the unit first, so that the function it returns can be passed to newest as itemOf. An
 * amount that gives no number, or NaN, is reported as 0.
 */
const volumeRecordIn =
  (metric: WidgetUnit) =>
  ({ trackAt, amountTotal, amountTotalUnit }: Tracking): WidgetVolume => ({
    created_date: trackAt,
    total_amount: volumeIn(metric, amountTotal, amountTotalUnit) || 0,
    metric,
  })

/**
 * A batchType without a name in nappyNames yields a record with the date alone.
 */
function nappyOf({ trackAt, batchType }: Tracking): WidgetNappy {
  const type = nappyNames[batchType]
  return { created_date: trackAt, ...(type && { type }) }
}

/**
 * Without a baby, or with a baby that has no entry at all, the result is empty and lacks even
 * session_state. One entry of any type is enough for a session_state of 1.
 */
async function readEntries(babyId: string, unit: WidgetUnit): Promise<WidgetLastSessions['data']> {
  // A contraction is the mother's, also where it names a baby.
  if (!babyId || (await getEntryPage({ of: { babyId } }, 1)).length === 0) return {}
  // Asks for at most three entries of a type. A type without entries becomes undefined instead of
  // an empty list: a baby with feeds but no bottles gets breast_feeding filled and bottle
  // undefined.
  const newest = async <Item>(type: number, itemOf: (entry: Tracking) => Item) => {
    const entries = await getEntriesOfType(babyId, type, 3)
    return entries.length > 0 ? entries.map(itemOf) : undefined
  }
  // The four reads run one after another, and a failure in one rejects the whole, so
  // returnMilkData then falls back to empty data for all four types.
  return {
    session_state: 1,
    breast_feeding: await newest(trackingTypes.TRACKING_TYPE_BREASTFEEDING, feedOf),
    pumping: await newest(trackingTypes.TRACKING_TYPE_PUMPING, volumeRecordIn(unit)),
    bottle: await newest(trackingTypes.TRACKING_TYPE_BOTTLE, volumeRecordIn(unit)),
    diaper: await newest(trackingTypes.TRACKING_TYPE_DIAPER, nappyOf),
  }
}

/** Rejects when the milk can't be read. Entries that can't be read are left out. */
export async function returnMilkData(
  userName: string,
  babyId: string,
  isNewTracking?: boolean,
): Promise<WidgetRecordPair> {
  // Read before the rest because both records must use the same unit.
  const metric = await getVolumeUnits()
  const [milk, data] = await Promise.all([
    readHeldMilk(userName),
    orElse({}, () => readEntries(babyId, metric)),
  ])
  return {
    virtualStorage: {
      type: 'milk_storage',
      error: '',
      data: { metric, amount: totalIn(metric, milk) },
    },
    lastSession: { type: 'last_sessions', isNewTracking, error: '', data },
  }
}
