import { useLoaded } from '#/components/useLoaded'
import { getHeightMaxvalue, getHeightUnits, getWeightMaxvalue, getWeightUnits } from '#/shell/units'

import { type MeasuringUnit } from './unitMarks'

export type Measurement = 'Height' | 'Weight'

export interface MeasuringScale {
  unit: MeasuringUnit
  /** The most that can be entered. */
  maximum: number
}

async function scaleOf(unit: Promise<MeasuringUnit>, maximum: Promise<number>) {
  return { unit: await unit, maximum: await maximum }
}

const readers = {
  Height: (isImperial?: boolean) =>
    scaleOf(getHeightUnits(isImperial), getHeightMaxvalue(isImperial)),
  Weight: (isImperial?: boolean) =>
    scaleOf(getWeightUnits(isImperial), getWeightMaxvalue(isImperial)),
}

/**
 * The unit for a baby's length or weight, once it has been read: the user's own, unless a form says which
 * it shows. An open form keeps it, as `useVolumeUnit` says.
 */
export function useMeasuringScale(
  measurement: Measurement,
  isImperial?: boolean,
): MeasuringScale | undefined {
  return useLoaded(measurement, () => readers[measurement](isImperial)).value
}
