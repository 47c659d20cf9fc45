/** What the edit screens read from an entry, and what each of them saves. */
import { type EntryValues } from '#/services/entries/saveEntry'
import { inUnit, Side, type VolumeUnit } from '#/services/milk/amounts'
import { GlobalConstants } from '#/shell/constants'
import { batchTypes, feedTypes, storedMilkFeed } from '#/shell/entryCodes'
import { type Tracking } from '#/storage/records'

import { type Sides } from './duration/durationRules'

/** What a screen saves beside the time, the baby, the note and the picture. */
export type OwnValues = Omit<EntryValues, 'trackAt' | 'picture'>

/** A stored amount or duration; 0 for one that is missing or makes no sense. */
export const amountOrZero = (stored: number | null | undefined) =>
  typeof stored === 'number' && Number.isFinite(stored) && stored > 0 ? stored : 0

export const wholeSeconds = (stored: number | null | undefined) => Math.floor(amountOrZero(stored))

export const nappyKindOf = ({ batchType }: Pick<Tracking, 'batchType'>) =>
  (['pee', 'poo', 'both'] as const).find((kind) => batchTypes[kind] === batchType)

export const nappyValues = (kind: keyof typeof batchTypes = 'pee'): OwnValues => ({
  trackingType: GlobalConstants.TRACKING_TYPE_DIAPER,
  batchType: batchTypes[kind],
})

export const sleepValues = (durationTotal: number): OwnValues => ({
  trackingType: GlobalConstants.TRACKING_TYPE_SLEEP,
  durationTotal,
})

export interface Feed extends Sides {
  lastBreast: number
  isBadSession: boolean
}

export const breastfeedingValues = ({
  left,
  right,
  lastBreast,
  isBadSession,
}: Feed): OwnValues => ({
  trackingType: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  quickTracking: true,
  durationLeft: left,
  durationRight: right,
  durationTotal: left + right,
  lastBreast: lastBreast === Side.right ? Side.right : Side.left,
  isBadSession,
})

export type BottleKind = keyof typeof feedTypes | 'storedMilk'

export function bottleKindOf({ feedType }: Pick<Tracking, 'feedType'>): BottleKind | undefined {
  if (feedType === storedMilkFeed) return 'storedMilk'
  return (['breastMilk', 'formula', 'mix'] as const).find((kind) => feedTypes[kind] === feedType)
}

export const bottleAmountOf = (
  { amountTotal, amountTotalUnit }: Pick<Tracking, 'amountTotal' | 'amountTotalUnit'>,
  unit: VolumeUnit,
) => inUnit(unit, amountOrZero(amountTotal), amountTotalUnit)

export function bottleValues(
  amount: number,
  unit: VolumeUnit,
  kind: BottleKind = 'breastMilk',
): OwnValues {
  return {
    trackingType: GlobalConstants.TRACKING_TYPE_BOTTLE,
    feedType: kind === 'storedMilk' ? storedMilkFeed : feedTypes[kind],
    amountTotal: amount,
    amountTotalUnit: unit,
  }
}

const strongestPain = 5

export const painLevelOf = ({ painLevel }: Pick<Tracking, 'painLevel'>) =>
  Number.isInteger(painLevel) && painLevel >= 0 && painLevel <= strongestPain
    ? painLevel
    : undefined

export const contractionValues = (painLevel = -1): OwnValues => ({
  trackingType: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  painLevel,
})
