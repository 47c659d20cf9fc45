/** What the dashboard says about an entry in one line. */
import { labelOf, t, type TextKey } from '#/i18n'
import { type TrackingKind } from '#/Images/trackings'
import { GlobalConstants } from '#/shell/constants'
import { convertSecToHourMin } from '#/shell/dates'
import {
  type Amount,
  heightConversionHandler,
  volumeConversionHandler,
  weightConversionHandler,
} from '#/shell/units'
import { type Tracking } from '#/storage/records'

/**
 * A type that isn't listed yields undefined at run time, although the Record type promises a kind;
 * kindOf's return type makes callers deal with it.
 */
const kinds: Readonly<Record<number, TrackingKind>> = {
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING]: 'breastfeeding',
  [GlobalConstants.TRACKING_TYPE_PUMPING]: 'pumping',
  [GlobalConstants.TRACKING_TYPE_BOTTLE]: 'bottle',
  [GlobalConstants.TRACKING_TYPE_DIAPER]: 'nappy',
  [GlobalConstants.TRACKING_TYPE_SLEEP]: 'sleep',
  [GlobalConstants.TRACKING_TYPE_WEIGHT]: 'weight',
  [GlobalConstants.TRACKING_TYPE_GROWTH]: 'length',
  [GlobalConstants.TRACKING_TYPE_PICTURE]: 'picture',
}

/** Nothing for a kind that this version of the app doesn't know. */
export function kindOf({ isMother, trackingType }: Tracking): TrackingKind | undefined {
  // `isMother` is decisive: the tracking type of such an entry isn't looked at.
  return isMother ? 'contraction' : kinds[trackingType]
}

/**
 * Typed over every TrackingKind, so a new kind doesn't compile until it has a name here.
 */
const kindNames: Readonly<Record<TrackingKind, TextKey>> = {
  breastfeeding: 'tracking.breastfeed',
  pumping: 'tracking.pumping',
  bottle: 'bottle_tracking.bottle',
  nappy: 'tracking.nappy',
  sleep: 'tracking.sleep',
  weight: 'tracking.weight',
  length: 'tracking.growth',
  picture: 'tracking.picture',
  contraction: 'tracking.contraction',
}

/** What only the drawing says to those who see it. */
export function kindName(entry: Tracking): string | undefined {
  const kind = kindOf(entry)
  return kind && t(kindNames[kind])
}

const inUnit = (amount: Amount, unit: string) => `${amount} ${labelOf('units', unit)}`

function volume({ amountTotal, amountTotalUnit }: Tracking, isImperial: boolean): string {
  const shown = volumeConversionHandler(isImperial, amountTotalUnit, amountTotal)
  return inUnit(shown.convertedVolume, shown.convertedVolumeUnit)
}

/**
 * Only 1 is left; 2, 3 or a missing value reads as right. Pumping therefore has to deal with 3
 * before it asks here.
 */
function side({ lastBreast }: Tracking): string {
  return t(lastBreast === 1 ? 'tracking.left' : 'tracking.right')
}

/**
 * Every kind has its case, and so has undefined. With strict null checks, a new kind without one
 * is a compile error, because the function could then end without a string.
 */
export function entrySummary(entry: Tracking, isImperial: boolean): string {
  // A function, so that only the kinds with a duration work it out. Fractions of a second are
  // dropped first.
  const duration = () => convertSecToHourMin(Math.trunc(entry.durationTotal))
  switch (kindOf(entry)) {
    case 'contraction':
      return t('tracking.cont') + duration()
    case 'breastfeeding':
      return side(entry) + duration()
    case 'pumping':
      return (
        (entry.lastBreast === 3 ? t('tracking.breast') : side(entry)) + volume(entry, isImperial)
      )
    case 'bottle':
      return volume(entry, isImperial)
    case 'nappy':
      // Any value other than 1 and 2 reads as both.
      if (entry.batchType === 1) return t('nappy_tracking.pee')
      return t(entry.batchType === 2 ? 'nappy_tracking.poo' : 'nappy_tracking.both')
    case 'sleep':
      return duration()
    case 'weight': {
      // The handler returns the unit along with the number, since both can change: 4300 gram
      // becomes 4.3 Kg or 9.5 lb. The label has to come from the converted unit, not from the
      // entry's own.
      const shown = weightConversionHandler(isImperial, entry.weightUnit, entry.weight)
      return inUnit(shown.convertedWeight, shown.convertedWeightUnit)
    }
    case 'length': {
      const shown = heightConversionHandler(isImperial, entry.heightUnit, entry.height)
      return inUnit(shown.convertedHeight, shown.convertedHeightUnit)
    }
    case 'picture':
      return t('tracking.picture')
    case undefined:
      return ''
  }
}
