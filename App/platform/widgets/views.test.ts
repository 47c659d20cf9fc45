/** Neither view runs under React, so a hook or a name from outside would fail on a phone only. */
import { runInNewContext } from 'node:vm'
import { createElement } from 'react'
import * as swiftUi from '@expo/ui/swift-ui'
import * as modifiers from '@expo/ui/swift-ui/modifiers'
import { buildWidgetTree } from 'react-native-android-widget/src/api/build-widget-tree'

import { AndroidHomeWidget } from './AndroidHomeWidget'
import { HomeWidget, Stopwatches } from './iosViews'
import { accent, palettes } from './palette'
import { type HomeFace, type StopwatchFace } from './types'

jest.mock('../extensions/nativeModule', () => ({
  nativeModule: { actionLink: (type: string) => `link to ${type}` },
}))

const face: HomeFace = {
  headline: '120 ml',
  more: { label: 'More', action: 'more' },
  tiles: ['bottle', 'diaper'].map((action) => ({ action, title: action, value: '+', time: '' })),
  isRtl: true,
}

/** As the iOS extension does it: from the function's text, with the views and modifiers as globals. */
function drawInExtension(view: unknown, props: object): string {
  const element = (_type: unknown, properties: object) => properties
  const globals = { ...swiftUi, ...modifiers, _jsx: element, _jsxs: element, _jsxDEV: element }
  return JSON.stringify(runInNewContext(`(${view})(props, {})`, { ...globals, props }))
}

test("Android's widget links each part, mirrored for Arabic", () => {
  const tree = buildWidgetTree(createElement(AndroidHomeWidget, { face, palette: palettes.dark }))
  expect(JSON.stringify(tree).match(/(?<=link to )\w+/g)).toEqual(['more', 'diaper', 'bottle'])
})

test("the iPhone's widget and lock screen need nothing of the app", () => {
  expect(drawInExtension(HomeWidget, {})).toContain('Ridare Dizivi')
  expect(drawInExtension(HomeWidget, { shown: { face, palettes, accent } })).toContain('120 ml')

  const paused: StopwatchFace = {
    id: 'sleep',
    title: 'Sleep',
    pausedText: 'Paused',
    action: 'sleep',
    buttons: [{ command: 'stop', label: 'Stop', action: 'sleep/stop' }],
  }
  const stopwatches = [paused, { ...paused, countsFrom: 0 }]
  expect(drawInExtension(Stopwatches, { stopwatches, accent })).toMatch(/Paused.*sleep\/stop.*1970/)
})
