/**
 * Conversions between units. Each has the factor and the rounding of the places that use it: entries
 * are shown in steps, charts are drawn exactly.
 */

/** Entry fields give texts. */
export type Amount = number | string

export const factors = {
  ozInMl: 0.0338,
  mlInOz: 29.5735296,
  inchInCm: 0.3937007874,
  cmInInch: 2.54,
  lbInKg: 2.20462,
  kgInLb: 0.45359237,
} as const

/** The heaviest weight that can be entered is a round number in both systems. */
const heaviest = { kg: 20.5, lb: 45 }

/** The nearest multiple of the step; halves go up. */
export function roundToNearest(step: number, x: number): number {
  const raised = x + step / 2
  return raised - (raised % step)
}

export function roundTo(decimals: number, x: number): number {
  return Number(x.toFixed(decimals))
}

export const ozToMl = (oz: Amount) => roundToNearest(1, Number(oz) * factors.mlInOz)
export const mlToOz = (ml: Amount) => roundToNearest(0.25, Number(ml) * factors.ozInMl)
export const inToCm = (inch: Amount) => roundToNearest(1, Number(inch) * factors.cmInInch)
export const cmToIn = (cm: Amount) => roundToNearest(0.5, Number(cm) * factors.inchInCm)

export function kgToLbs(kg: Amount): number {
  if (Number(kg) === heaviest.kg) return heaviest.lb
  return roundToNearest(0.25, Number(kg) * factors.lbInKg)
}

/** Three decimals as text; below one pound 0. */
export function lbsToKg(lb: Amount): Amount {
  if (Math.trunc(Number(lb)) === 0) return 0
  if (Number(lb) === heaviest.lb) return heaviest.kg
  return (Number(lb) * factors.kgInLb).toFixed(3)
}

export const kgToGram = (kg: Amount) => roundTo(3, Number(kg) * 1000)
export const gramToKg = (gram: Amount) => roundTo(3, Number(gram) / 1000)
export const cmToMm = (cm: Amount) => roundTo(2, Number(cm) * 10)
export const mmToCm = (mm: Amount) => roundTo(2, Number(mm) / 10)

// For the charts:
export const convertMlToOz = (ml: Amount) => roundTo(2, Number(ml) * 0.033814)
export const convertOZIntoML = (oz: Amount) => Number(oz) * 29.57

/**
 * Too rough to be shown: it gives 11 % fewer ounces than `convertMlToOz`.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export const convertMLIntoOZ = (ml: Amount) => Number(ml) * 0.03
