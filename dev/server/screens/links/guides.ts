import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  { title: 'The front panel of a pump', route: 'BleFrontPanelScreen', params: { name: 'Verdane' } },
  {
    title: 'The first chapter of a tutorial, once it is downloaded',
    route: 'BleQuickStartScreen',
    params: { name: 'Verdane', locale: 'en_INT', chaptersId: '1' },
  },
  { title: 'Supported watches', route: 'SupportedWatchesScreen' },
]
