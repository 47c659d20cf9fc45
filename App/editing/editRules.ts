/**
 * What the edit screens read from an entry, and what each of them saves. A side or a kind that the entry
 * lacks stays away until the user chooses one: any default would equal, and so swallow, that choice.
 */
import { bottleValues, nappyValues } from '#/services/entries/entryValues'
import { type EntryChanges } from '#/services/entries/changeEntry'
import { volumeIn, type VolumeUnit } from '#/services/milk/amounts'
import { GlobalConstants } from '#/shell/constants'
import { batchTypes, feedTypes, storedMilkFeed } from '#/shell/entryCodes'
import { type Tracking } from '#/storage/records'

/** What a screen saves beside the time, the baby, the note and the picture. */
export type OwnValues = Omit<EntryChanges, 'trackAt' | 'picture'>

/** A stored amount or duration; 0 for one that is missing or makes no sense. */
export const amountOrZero = (stored: number | null | undefined) =>
  typeof stored === 'number' && Number.isFinite(stored) && stored > 0 ? stored : 0

export const wholeSeconds = (stored: number | null | undefined) => Math.floor(amountOrZero(stored))

export const nappyKindOf = ({ batchType }: Pick<Tracking, 'batchType'>) =>
  (['pee', 'poo', 'both'] as const).find((kind) => batchTypes[kind] === batchType)

export const editedNappy = (kind: keyof typeof batchTypes | undefined): OwnValues =>
  nappyValues(kind && batchTypes[kind])

export type BottleKind = keyof typeof feedTypes | 'storedMilk'

export function bottleKindOf({ feedType }: Pick<Tracking, 'feedType'>): BottleKind | undefined {
  if (feedType === storedMilkFeed) return 'storedMilk'
  return (['breastMilk', 'formula', 'mix'] as const).find((kind) => feedTypes[kind] === feedType)
}

export const bottleAmountOf = (
  { amountTotal, amountTotalUnit }: Pick<Tracking, 'amountTotal' | 'amountTotalUnit'>,
  unit: VolumeUnit,
) => volumeIn(unit, amountOrZero(amountTotal), amountTotalUnit)

export function editedBottle(
  amount: number,
  unit: VolumeUnit,
  kind: BottleKind | undefined,
): OwnValues {
  const feedType = kind === 'storedMilk' ? storedMilkFeed : kind && feedTypes[kind]
  return bottleValues(feedType, amount, unit)
}

const strongestPain = 5

export const painLevelOf = ({ painLevel }: Pick<Tracking, 'painLevel'>) =>
  Number.isInteger(painLevel) && painLevel >= 0 && painLevel <= strongestPain
    ? painLevel
    : undefined

export const editedContraction = (painLevel = -1): OwnValues => ({
  trackingType: GlobalConstants.TRACKING_TYPE_BREASTFEEDING,
  painLevel,
})
