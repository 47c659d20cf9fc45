/** Amounts of milk: in the user's unit, added up, and as a pumping session has them for each breast. */
import { GlobalConstants } from '#/shell/constants'
import { endingSides } from '#/shell/entryCodes'
import { roundTo, volumeConversionHandler } from '#/shell/units'
import { type Tracking } from '#/storage/records'

import { type Volume } from './containerRules'

export type VolumeUnit = 'ml' | 'oz'
export type AmountField = 'total' | 'left' | 'right'
export type Amounts = Record<AmountField, number>

/** Choosing whose amount to enter also chooses the ending side. */
export const sideOfField = {
  total: endingSides.both,
  left: endingSides.left,
  right: endingSides.right,
} as const

/** Rounds floating-point errors away. Three decimals, since half of an amount with two has three. */
const tidy = (amount: number) => roundTo(3, amount)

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

/** An amount in the user's unit, rounded as entries and containers show it. */
export function volumeIn(unit: string, amount: number, givenUnit = unit): number {
  return Number(volumeConversionHandler(unit === 'oz', givenUnit, amount).convertedVolume)
}

/** The sum of what the containers show, each in the user's unit. */
export function totalIn(unit: string, containers: readonly Volume[]): number {
  const amounts = containers.map((each) => volumeIn(unit, each.amount, each.unit) || 0)
  return roundTo(
    2,
    amounts.reduce((sum, amount) => sum + amount, 0),
  )
}

type StoredAmounts = Pick<Tracking, `amount${Capitalize<AmountField>}${'' | 'Unit'}`>

/** The amounts of an entry or a form in the unit that the user has now. */
export function amountsOf(stored: Partial<StoredAmounts>, unit: VolumeUnit): Amounts {
  const { amountTotal = 0, amountLeft = 0, amountRight = 0 } = stored
  const total = volumeIn(unit, amountTotal, stored.amountTotalUnit)
  const left = volumeIn(unit, amountLeft, stored.amountLeftUnit)
  const right = volumeIn(unit, amountRight, stored.amountRightUnit)
  if (tidy(amountLeft + amountRight) !== amountTotal) return { total, left, right }
  // Rounded one by one, the sides would no longer add up.
  return amountLeft === amountRight
    ? splitEvenly(total)
    : { total, left, right: tidy(total - left) }
}

export function storedAmounts({ total, left, right }: Amounts, unit: string): StoredAmounts {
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
  lastBreast: number | undefined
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
