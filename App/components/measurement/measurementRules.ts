/** From what is spoken or stored to what the ruler shows, and from there to what is stored. */
import { GlobalConstants } from '#/shell/constants'
import { cmToMm, heightConversionHandler, kgToGram, weightConversionHandler } from '#/shell/units'

import type { MeasuringUnit } from './unitMarks'
import type { Measurement, MeasuringScale } from './useMeasuringScale'

const { UNIT_CM, UNIT_MM, UNIT_INCH, UNIT_KG, UNIT_GRAM, UNIT_LB } = GlobalConstants

export interface SpokenAmount {
  amount?: number
  unit?: string
}

/** In the unit of the scale and within its limit; 0 for what is no amount. */
export function amountOnScale(
  measurement: Measurement,
  { amount = 0, unit = '' }: SpokenAmount,
  scale: MeasuringScale,
): number {
  const converted = Number(
    measurement === 'Height'
      ? heightConversionHandler(scale.unit === UNIT_INCH, unit, amount).convertedHeight
      : weightConversionHandler(scale.unit === UNIT_LB, unit, amount).convertedWeight,
  )
  return converted > 0 ? Math.min(converted, scale.maximum) : 0
}

/** Metric amounts are stored in millimetres and grams, imperial ones as they were entered. */
export function entryFields(measurement: Measurement, amount: number, unit: MeasuringUnit) {
  if (measurement === 'Height') {
    const trackingType = GlobalConstants.TRACKING_TYPE_GROWTH
    return unit === UNIT_CM
      ? { trackingType, height: cmToMm(amount), heightUnit: UNIT_MM }
      : { trackingType, height: amount, heightUnit: UNIT_INCH }
  }
  const trackingType = GlobalConstants.TRACKING_TYPE_WEIGHT
  return unit === UNIT_KG
    ? { trackingType, weight: kgToGram(amount), weightUnit: UNIT_GRAM }
    : { trackingType, weight: amount, weightUnit: UNIT_LB }
}
