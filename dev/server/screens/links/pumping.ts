import type { ScreenLink } from '../link'

const route = 'BreastFeedingPumpingScreen'

export const links: ScreenLink[] = [
  { title: 'Pumping with the stopwatch', route },
  { title: 'Pumping, to store the milk', route, params: { saveToVirtualStorage: true } },
  { title: 'Pumping with a linked pump', route, params: { isFrom: 'bluetooth' } },
]
