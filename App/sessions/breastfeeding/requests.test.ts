/*
 * Feeds the actions that `openingActions` and `widgetRequest` return back into the real timer
 * reducer and looks at which sides count afterwards. The rows therefore hold outcomes, not action
 * lists, and survive a change in how an outcome is reached. Both tables start from the same
 * prepared `states`.
 */
import { type Action } from '@reduxjs/toolkit'

import { isCounting, TimerActions, timerReducer, type TimerSliceState } from '#/state/timer'

import { type Opening, openingActions, widgetRequest } from './requests'

/**
 * Without a timer the reducer gets `undefined` and supplies its own initial state; with one, the
 * actions continue from that state.
 */
const after = (actions: Action[], timer?: TimerSliceState) =>
  actions.reduce(timerReducer, timerReducer(timer, { type: 'start' }))

const { startStopwatch, startBothSides, pauseSession } = TimerActions
const states = {
  idle: after([]),
  'left running': after([startStopwatch('left')]),
  'left paused': after([startStopwatch('left'), pauseSession('breastfeeding')]),
  'both paused': after([startBothSides(), pauseSession('breastfeeding')]),
}

const running = (timer: TimerSliceState) =>
  (['left', 'right'] as const).filter((side) => isCounting(timer, side)).join()

// A touch leaves a paused side alone, while a spoken opening resumes it. `pauseBreasefeeding:
// false` still takes the spoken path, because only `undefined` means that nothing was said.
test.each<[keyof typeof states, Opening, string]>([
  ['idle', {}, ''],
  ['idle', { isRightPress: true }, 'right'],
  ['left running', { isRightPress: true }, 'left,right'],
  ['left running', { isBothPressed: true }, 'left,right'],
  ['left paused', { isLeftPress: true }, ''],
  ['both paused', { isLeftPress: true, isRightPress: true, isBothPressed: true }, ''],
  ['left paused', { isLeftPress: true, pauseBreasefeeding: true }, 'left'],
  ['both paused', { isRightPress: true, pauseBreasefeeding: true }, 'right'],
  [
    'both paused',
    { isLeftPress: true, isRightPress: true, pauseBreasefeeding: false },
    'left,right',
  ],
  ['left running', { pauseBreasefeeding: true, isBoth: true }, ''],
  ['left running', { callTrackingApi: true }, ''],
])('%s, opened with %j: "%s" runs', (state, opening, expected) => {
  expect(running(after(openingActions(opening, states[state]), states[state]))).toBe(expected)
})

// On an ongoing session, start and pause both toggle: "start" pauses a running left, "pause"
// resumes a paused one. A stop asks whether there is a session, so the right side's stop saves a
// feed on the left.
test.each<[keyof typeof states, string, string | undefined]>([
  ['idle', 'breastfeeding_right', 'right'],
  ['left running', 'breastfeeding_left', 'left'],
  ['left running', 'ongoingsession/breastfeeding_left/start', ''],
  ['left paused', 'onNotificationSession/breastfeeding_left/pause', 'left'],
  ['left running', 'ongoingsession/breastfeeding_right/stop', 'save'],
  ['left paused', 'ongoingsession/breastfeeding_left/stop', 'save'],
  ['idle', 'ongoingsession/breastfeeding_left/stop', undefined],
  ['left running', 'breastfeeding', undefined],
])('%s, the command %s leads to %j', (state, type, expected) => {
  const request = widgetRequest(type, states[state])
  expect(typeof request === 'object' ? running(after([request], states[state])) : request).toBe(
    expected,
  )
})
