import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  { title: 'Sleep', route: 'SleepScreen' },
  { title: 'Contractions', route: 'ContractionScreen' },
  {
    title: 'A nappy, as the voice assistant opens it',
    route: 'NappyTrackingScreen',
    params: { type: 'both', isSiriNameReturned: true },
  },
  {
    title: 'A length, as the voice assistant opens it',
    route: 'GrowthScreen',
    params: { amount: 20, lengthType: 'inch', isSiriNameReturned: true },
  },
  {
    title: 'A weight, as the voice assistant opens it',
    route: 'WeightScreen',
    params: { amount: 3500, weightType: 'gram', isSiriNameReturned: true },
  },
]
