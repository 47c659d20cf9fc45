/** Android; `index.ios.ts` is the other phone. */
import { createElement } from 'react'
import { registerWidgetTaskHandler, requestWidgetUpdate } from 'react-native-android-widget'

import { nativeModule } from '../extensions/nativeModule'
import { devicePreferences } from '../preferences'

import { AndroidHomeWidget } from './AndroidHomeWidget'
import { palettes } from './palette'
import { type HomeFace, type Widgets } from './types'

export type * from './types'

/** As in `app.json`. */
const widgetName = 'LatestEntries'

const faceKey = 'home_widget_face'

const drawn = (face: HomeFace) => ({
  light: createElement(AndroidHomeWidget, { face, palette: palettes.light }),
  dark: createElement(AndroidHomeWidget, { face, palette: palettes.dark }),
})

export const widgets: Widgets = {
  register: () =>
    registerWidgetTaskHandler(async ({ renderWidget }) => {
      const face = await devicePreferences.get(faceKey)
      if (face) renderWidget(drawn(JSON.parse(face)))
    }),
  async showHome(face) {
    await devicePreferences.set(faceKey, JSON.stringify(face))
    await requestWidgetUpdate({ widgetName, renderWidget: () => drawn(face) })
  },
  showLockScreen: (face) => nativeModule.showStopwatches(JSON.stringify(face)),
}
