import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  { title: 'The statistics', route: 'StatsScreen' },
  { title: 'The statistics of a caregiver', route: 'StatsScreen', account: 'jonas' },
  {
    title: 'The pumping list, with an invalid session',
    route: 'StatsScreen',
    params: { openListView: true },
  },
  { title: 'The export by e-mail', route: 'StatsExportListScreen' },
]
