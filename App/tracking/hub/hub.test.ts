/*
 * Checks the decisions behind the hub without drawing it: which stopwatches are marked, where the
 * pumping tile leads and what the breastfeeding screen is opened with. The states come from the
 * real reducers with single fields replaced, and the notes pass through the key-value store, where
 * `readNotedSides` finds them.
 */
import { keyValueStore } from '#/platform/keyValueStore'
import { HomeActions, homeReducer } from '#/state/home'
import { timerReducer, type TimerSliceState } from '#/state/timer'

import { breastfeedingOf, type Sides } from './breastfeeding'
import { openPumping } from './pumping'
import { activeStopwatches, readNotedSides } from './stopwatches'

/**
 * Reducing `undefined` gives the initial state of the slice, on which the rows lay their own
 * fields.
 */
const idle = timerReducer(undefined, { type: 'start' })

// The last column must be in alphabetical order, because the names found are sorted before they
// are compared.
test.each<[string, Partial<TimerSliceState>, Record<string, string>, string[]]>([
  ['nothing', {}, { is_time_active_left: 'false' }, []],
  ['left', { bfLeftState: 'pause' }, {}, ['breastfeeding', 'left']],
  ['right, noted', {}, { is_time_active_right: 'pause' }, ['breastfeeding', 'right']],
  ['both sides', { bfBothTimerState: 'true' }, {}, ['breastfeeding', 'left', 'right']],
  ['a contraction', { contractionState: 'true' }, {}, ['contraction']],
  ['a contraction that is over', { contractionState: 'pause' }, {}, []],
  ['sleep', { sleepState: 'pause' }, {}, ['sleep']],
  ['pumping by hand', { pumpingState: 'pause' }, {}, ['pumping']],
])('%s is marked as under way', async (_, timer, noted, marked) => {
  await keyValueStore.multiSet(Object.entries(noted))
  const state = { timer: { ...idle, ...timer }, home: homeReducer(undefined, { type: 'start' }) }
  const active = activeStopwatches(state, await readNotedSides())
  // Keeps the names of the flags that are true.
  const names = Object.entries(active).flatMap(([name, isActive]) => (isActive ? [name] : []))
  expect(names.sort()).toEqual(marked)
})

test("a linked pump's session is marked, also while it is paused", () => {
  const home = homeReducer(undefined, HomeActions.pumpSessionActive(true))
  const none = { left: false, right: false }
  expect(activeStopwatches({ timer: idle, home }, none)).toMatchObject({ pumping: true })
})

// The second row holds two models to show that 'strideo' goes before the list of pumps, wherever
// it stands. `undefined` as parameters stands for the list screen, which is opened without any.
test.each([
  ['the linked pump', true, ['strideo'], { isFrom: 'bluetooth' }],
  ['the model without a link', false, ['pliva', 'strideo'], { pumpName: 'Strideo' }],
  ['a choice of pumps', false, ['pliva'], undefined],
  ['the stopwatch', false, [], { isSiriNameReturned: true }],
])('pumping leads to %s', (_, isConnected, models, parameters) => {
  const navigate = jest.fn()
  openPumping(
    navigate,
    isConnected,
    models.map((modelNumber) => ({ modelNumber })),
  )
  const [[route, given]] = navigate.mock.calls
  expect(route).toBe(parameters ? 'BreastFeedingPumpingScreen' : 'PairedPumpListScreen')
  if (parameters) expect(given).toMatchObject(parameters)
})

test.each<[Sides | undefined, boolean, boolean, boolean]>([
  [undefined, false, false, false],
  ['left', true, false, false],
  ['right', false, true, false],
  ['both', true, true, true],
])('the shortcut for %s opens its side', (sides, isLeftPress, isRightPress, isBothPressed) => {
  expect(breastfeedingOf(sides, idle)).toMatchObject({ isLeftPress, isRightPress, isBothPressed })
  // With both sides in use, even the row for 'left' must open the two. `isBothPressed` is left
  // out, since it still follows the shortcut alone.
  const both = { ...idle, bfBothButtonState: 'pause', bfBothTimerState: 'true' } as const
  expect(breastfeedingOf(sides, both)).toMatchObject({ isLeftPress: true, isRightPress: true })
})
