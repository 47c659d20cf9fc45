/*
 * One pumping screen in three variants, which its params choose: stopwatch, milk to store, or
 * linked pump.
 */
import type { RouteSamples } from '../sample'

export const pumping = {
  BreastFeedingPumpingScreen: [
    { title: 'Pumping with the stopwatch' },
    { title: 'Pumping, to store the milk', params: { saveToVirtualStorage: true } },
    { title: 'Pumping with a linked pump', params: { isFrom: 'bluetooth' } },
  ],
} satisfies Partial<RouteSamples>
