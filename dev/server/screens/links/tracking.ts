import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  { title: 'Sleep', route: 'SleepScreen' },
  { title: 'Contractions', route: 'ContractionScreen' },
  {
    title: 'A nappy, as the voice assistant opens it',
    route: 'NappyTrackingScreen',
    params: { type: 'both', isSiriNameReturned: true },
  },
]
