import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  {
    title: 'A nappy, as the voice assistant opens it',
    route: 'NappyTrackingScreen',
    params: { type: 'both', isSiriNameReturned: true },
  },
]
