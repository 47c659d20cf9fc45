/** What an entry measured, as text in the user's units: "120 ml". */
import { labelOf } from '#/i18n'
import {
  type Amount,
  heightConversionHandler,
  volumeConversionHandler,
  weightConversionHandler,
} from '#/shell/units'
import { type Tracking } from '#/storage/records'

/** The statistics have names of their own for lengths: "inch" in place of "in". */
type UnitNames = 'units' | 'chart'

/** A unit that the app doesn't know is shown as it came. */
export function inUnit(amount: Amount, unit: string, names: UnitNames = 'units'): string {
  const label = labelOf(names, unit)
  return `${amount} ${label.startsWith(`${names}.`) ? unit : label}`
}

export function volumeText({ amountTotal, amountTotalUnit }: Tracking, isImperial: boolean) {
  const shown = volumeConversionHandler(isImperial, amountTotalUnit, amountTotal || 0)
  return inUnit(shown.convertedVolume, shown.convertedVolumeUnit)
}

export function weightText(entry: Pick<Tracking, 'weight' | 'weightUnit'>, isImperial: boolean) {
  const shown = weightConversionHandler(isImperial, entry.weightUnit, entry.weight || 0)
  return inUnit(shown.convertedWeight, shown.convertedWeightUnit)
}

export function lengthText(
  entry: Pick<Tracking, 'height' | 'heightUnit'>,
  isImperial: boolean,
  names?: UnitNames,
) {
  const shown = heightConversionHandler(isImperial, entry.heightUnit, entry.height || 0)
  return inUnit(shown.convertedHeight, shown.convertedHeightUnit, names)
}
