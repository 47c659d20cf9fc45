/** In the browser the panel "/dev/outside" plays the watch. */
import { isIos } from '#/platform/os'

import { onPanelMessage, recordIn, showOnPanel } from '../standIns/outsidePanel'

import { type Watch, type WatchMessage } from './types'

export type * from './types'

const show = (message: WatchMessage) => showOnPanel('watch', message)

export const watch: Watch = {
  onMessage(listener) {
    const hear = (sender: 'watch' | 'watchInBackground', reply?: typeof show) =>
      onPanelMessage(sender, (text) => (isIos ? listener(recordIn(text), reply) : listener(text)))
    const stops = [hear('watch', show), hear('watchInBackground')]
    return () => stops.forEach((stop) => stop())
  },
  send: async (message) => show(message),
}
