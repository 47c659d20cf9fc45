/*
 * Passes the route's length and unit to the shared view; opened without parameters, it starts with
 * nothing spoken.
 */
import { useAppRoute } from '#/shell/navigation'

import { MeasurementView } from './MeasurementView'

export function GrowthScreen() {
  const { params } = useAppRoute<'GrowthScreen'>()
  return (
    <MeasurementView
      measurement="Height"
      spoken={{ amount: params?.amount, unit: params?.lengthType }}
      isByVoice={params?.isSiriNameReturned}
    />
  )
}
