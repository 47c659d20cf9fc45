import { useUnitSetting } from '#/components/useUnitSetting'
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
  Height: () => scaleOf(getHeightUnits(), getHeightMaxvalue()),
  Weight: () => scaleOf(getWeightUnits(), getWeightMaxvalue()),
}

/** The user's unit for a baby's length or weight, once it has been read. */
export function useMeasuringScale(measurement: Measurement): MeasuringScale | undefined {
  return useUnitSetting(readers[measurement])
}
