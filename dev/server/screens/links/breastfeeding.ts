import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  {
    title: 'A feed, started on the left',
    route: 'BreastFeedingScreen',
    params: { isLeftPress: true },
  },
  {
    title: 'A feed on both sides',
    route: 'BreastFeedingScreen',
    params: { isBothPressed: true },
  },
]
