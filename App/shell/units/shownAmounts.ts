/** Stored amounts in the units of the user. An amount that is in them already stays as it was entered. */
import { GlobalConstants } from '#/shell/constants'

import {
  cmToIn,
  factors,
  gramToKg,
  inToCm,
  kgToLbs,
  lbsToKg,
  mlToOz,
  mmToCm,
  ozToMl,
  type Amount,
} from './conversions'

const { UNIT_KG, UNIT_GRAM, UNIT_LB, UNIT_CM, UNIT_MM, UNIT_INCH } = GlobalConstants

/** What is too little for one step is text with two decimals, so that no entry looks empty. */
function neverZero(inSteps: Amount, exact: number): Amount {
  // The amount in steps may be text, hence the `Number`. With a stepped result of 0, an exact
  // 0.004 becomes '0.01' and an exact 0.3 becomes '0.30'. A stored zero fails `exact > 0` and
  // stays the plain zero it is.
  return Number(inSteps) === 0 && exact > 0 ? Math.max(0.01, exact).toFixed(2) : inSteps
}

/**
 * An amount is converted when its unit belongs to the other system. With any other unit, one that
 * is not known here included, value and unit go back untouched.
 */
export function volumeConversionHandler(
  isImperial: boolean,
  unit: string,
  value: Amount,
): { convertedVolume: Amount; convertedVolumeUnit: string } {
  if (isImperial && unit === 'ml') {
    // The bare product is passed along beside the stepped amount, because the latter alone can't
    // tell a tiny amount from none.
    const oz = neverZero(mlToOz(value), Number(value) * factors.ozInMl)
    return { convertedVolume: oz, convertedVolumeUnit: 'oz' }
  }
  if (!isImperial && unit === 'oz') {
    const ml = neverZero(ozToMl(value), Number(value) * factors.mlInOz)
    return { convertedVolume: ml, convertedVolumeUnit: 'ml' }
  }
  return { convertedVolume: value, convertedVolumeUnit: unit }
}

/** Kilograms that were pounds come as text, with three decimals. */
export function weightConversionHandler(
  isImperial: boolean,
  unit: string,
  value: Amount,
): { convertedWeight: Amount; convertedWeightUnit: string } {
  const isGram = unit === UNIT_GRAM
  // Grams become kilograms before the system is looked at, so a metric user too gets kilograms for
  // an amount stored in grams.
  const weight = isGram ? gramToKg(value) : value
  if (isImperial && (isGram || unit === UNIT_KG)) {
    // `weight` is in kilograms here whichever of the two units came in, so one factor serves both.
    const lb = neverZero(kgToLbs(weight), Number(weight) * factors.lbInKg)
    return { convertedWeight: lb, convertedWeightUnit: UNIT_LB }
  }
  if (!isImperial && unit === UNIT_LB) {
    const kg = neverZero(lbsToKg(weight), Number(weight) * factors.kgInLb)
    return { convertedWeight: kg, convertedWeightUnit: UNIT_KG }
  }
  // The unit has to follow the step from grams above, or a value in kilograms would go out
  // labelled as grams.
  return { convertedWeight: weight, convertedWeightUnit: isGram ? UNIT_KG : unit }
}

export function heightConversionHandler(
  isImperial: boolean,
  unit: string,
  value: Amount,
): { convertedHeight: Amount; convertedHeightUnit: string } {
  const isMm = unit === UNIT_MM
  // As with grams: millimetres leave as centimetres or inches, and the last return must name the
  // unit accordingly.
  const height = isMm ? mmToCm(value) : value
  if (isImperial && (isMm || unit === UNIT_CM)) {
    const inch = neverZero(cmToIn(height), Number(height) * factors.inchInCm)
    return { convertedHeight: inch, convertedHeightUnit: UNIT_INCH }
  }
  if (!isImperial && unit === UNIT_INCH) {
    const cm = neverZero(inToCm(height), Number(height) * factors.cmInInch)
    return { convertedHeight: cm, convertedHeightUnit: UNIT_CM }
  }
  return { convertedHeight: height, convertedHeightUnit: isMm ? UNIT_CM : unit }
}
