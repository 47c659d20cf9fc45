import { useEffect, useState } from 'react'

import { getHeightMaxvalue, getHeightUnits, getWeightMaxvalue, getWeightUnits } from '#/shell/units'

import { type MeasuringUnit } from './unitMarks'

export type Measurement = 'Height' | 'Weight'

export interface MeasuringScale {
  unit: MeasuringUnit
  /** The most that can be entered. */
  maximum: number
}

const sources = {
  Height: { unit: getHeightUnits, maximum: getHeightMaxvalue },
  Weight: { unit: getWeightUnits, maximum: getWeightMaxvalue },
} as const

/** The user's unit for a baby's length or weight, once it has been read. */
export function useMeasuringScale(measurement: Measurement): MeasuringScale | undefined {
  const [scale, setScale] = useState<MeasuringScale>()
  useEffect(() => {
    const source = sources[measurement]
    void Promise.all([source.unit(), source.maximum()]).then(([unit, maximum]) =>
      setScale({ unit, maximum }),
    )
  }, [measurement])
  return scale
}
