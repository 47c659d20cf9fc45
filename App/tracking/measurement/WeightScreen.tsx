/*
 * Passes the route's weight and unit to the shared view; opened without parameters, it starts with
 * nothing spoken.
 */
import { useAppRoute } from '#/shell/navigation'

import { MeasurementView } from './MeasurementView'

export function WeightScreen() {
  const { params } = useAppRoute<'WeightScreen'>()
  return (
    <MeasurementView
      measurement="Weight"
      spoken={{ amount: params?.amount, unit: params?.weightType }}
      isByVoice={params?.isSiriNameReturned}
    />
  )
}
