/** The milk of one pumping session: a total, and what each breast gave of it. */
import { GlobalConstants } from '#/shell/constants'
import { volumeConversionHandler } from '#/shell/units'
import { type Tracking } from '#/storage/records'

export type VolumeUnit = 'ml' | 'oz'
export type AmountField = 'total' | 'left' | 'right'
export type Amounts = Record<AmountField, number>

/** The numbers by which an entry names its ending side. */
export const Side = { left: 1, right: 2, both: 3 } as const

/** Choosing whose amount to enter also chooses the ending side. */
export const sideOfField = { total: Side.both, left: Side.left, right: Side.right } as const

/** Rounds floating-point errors away. Three decimals, since half of an amount with two has three. */
const tidy = (amount: number) => Number(amount.toFixed(3))

export const splitEvenly = (total: number): Amounts => ({
  total,
  left: total / 2,
  right: total / 2,
})

export function withAmount(amounts: Amounts, field: AmountField, value: number): Amounts {
  if (field === 'total') return splitEvenly(value)
  const { left, right }: Amounts = { ...amounts, [field]: value }
  return { total: tidy(left + right), left, right }
}

export function inUnit(unit: VolumeUnit, amount: number, givenUnit: string = unit): number {
  return Number(volumeConversionHandler(unit === 'oz', givenUnit, amount).convertedVolume)
}

type StoredAmounts = Pick<Tracking, `amount${Capitalize<AmountField>}${'' | 'Unit'}`>

/** The amounts of an entry or a form in the unit that the user has now. */
export function amountsOf(stored: Partial<StoredAmounts>, unit: VolumeUnit): Amounts {
  const { amountTotal = 0, amountLeft = 0, amountRight = 0 } = stored
  const total = inUnit(unit, amountTotal, stored.amountTotalUnit)
  const left = inUnit(unit, amountLeft, stored.amountLeftUnit)
  const right = inUnit(unit, amountRight, stored.amountRightUnit)
  if (tidy(amountLeft + amountRight) !== amountTotal) return { total, left, right }
  // Rounded one by one, the sides would no longer add up.
  return amountLeft === amountRight
    ? splitEvenly(total)
    : { total, left, right: tidy(total - left) }
}

export function storedAmounts({ total, left, right }: Amounts, unit: VolumeUnit): StoredAmounts {
  return {
    amountTotal: total,
    amountTotalUnit: unit,
    amountLeft: left,
    amountLeftUnit: unit,
    amountRight: right,
    amountRightUnit: unit,
  }
}

interface PumpedMilk {
  amounts: Amounts
  unit: VolumeUnit
  lastBreast: number
  isBadSession: boolean
}

/** What the entry of a pumping session says, new or corrected. Each side gets half of the time. */
export function sessionValues(
  { amounts, unit, lastBreast, isBadSession }: PumpedMilk,
  seconds: number,
) {
  return {
    trackingType: GlobalConstants.TRACKING_TYPE_PUMPING,
    quickTracking: true,
    durationTotal: seconds,
    durationLeft: seconds / 2,
    durationRight: seconds / 2,
    ...storedAmounts(amounts, unit),
    lastBreast,
    isBadSession,
  }
}
