import { createLiveActivity, createWidget } from 'expo-widgets'

import { nativeModule } from '../extensions/nativeModule'

import { HomeWidget, Stopwatches } from './iosViews'
import { accent, palettes } from './palette'
import { type Widgets } from './types'

export type * from './types'

const linked = <Part extends { action: string }>(part: Part): Part => ({
  ...part,
  action: nativeModule.actionLink(part.action),
})

export const widgets: Widgets = {
  // The extension draws by itself.
  register() {},
  async showHome({ more, tiles, ...rest }) {
    const face = { ...rest, more: linked(more), tiles: tiles.map(linked) }
    // The name is that in `app.json`.
    createWidget('LatestEntries', HomeWidget).updateSnapshot({ shown: { face, palettes, accent } })
  },
  async showLockScreen(face) {
    const stopwatches = face.stopwatches.map((stopwatch) => ({
      ...linked(stopwatch),
      buttons: stopwatch.buttons.map(linked),
    }))
    const activity = createLiveActivity('Stopwatches', Stopwatches)
    // One that an earlier run of the app started is among them.
    const shown = activity.getInstances()
    if (stopwatches.length === 0) await Promise.all(shown.map((each) => each.end('immediate')))
    else if (shown[0]) await shown[0].update({ stopwatches, accent })
    else activity.start({ stopwatches, accent })
  },
}
