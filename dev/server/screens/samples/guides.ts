/*
 * Samples for the pump guides and the list of watches. The tutorial also needs a locale and a
 * chapter, besides the name of the pump.
 */
import type { RouteSamples } from '../sample'

export const guides = {
  BleFrontPanelScreen: [{ title: 'The front panel of a pump', params: { name: 'Verdane' } }],
  BleQuickStartScreen: [
    {
      title: 'The first chapter of a tutorial, once it is downloaded',
      params: { name: 'Verdane', locale: 'en_INT', chaptersId: '1' },
    },
  ],
  SupportedWatchesScreen: [{ title: 'Supported watches' }],
} satisfies Partial<RouteSamples>
