/*
 * Checks what is told to the widget and drawn on the lock screen while sessions start, pause and
 * stop. Both followers listen to one signed-in store; a test dispatches actions, lets three
 * seconds pass and looks at the messages that came out. Those three seconds also count as session
 * time, so the numbers expected in a test depend on how many steps went before.
 */
import { type Action, legacy_createStore as createStore } from '@reduxjs/toolkit'

import { widgetRecords } from '#/platform/extensions/index.test-twin'
import { isIos } from '#/platform/os'
import { widgets } from '#/platform/widgets'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { reducers } from '#/state/reducers'
import { TimerActions } from '#/state/timer'

import { keepLockScreen } from './lockScreen'
import { reportSessions } from './reportSessions'

const { startStopwatch, pauseStopwatch, countTime, clearSession } = TimerActions
const showLockScreen = jest.spyOn(widgets, 'showLockScreen')
const newStore = () => createStore(reducers, reducers(undefined, AppActions.signInSuccess()))

let store: ReturnType<typeof newStore>
let ends: (() => void)[]

/**
 * The actions are dispatched in one go, with no time between them. Reading empties the list, so
 * each call sees only what came since the last one, and records other than those of sessions are
 * dropped.
 */
async function messagesAfter(...actions: Action[]) {
  actions.forEach((action) => store.dispatch(action))
  await jest.advanceTimersByTimeAsync(3000)
  return widgetRecords
    .splice(0)
    .flatMap((record) => ('type' in record && record.type === 'ongoing_session' ? record.data : []))
}

const heardAfter = async (...actions: Action[]) =>
  (await messagesAfter(...actions)).map(({ type, session_state }) => `${type} ${session_state}`)

const pump = (deviceState: number, timer: number) =>
  HomeActions.plivaPumpData({
    batteryCharging: 0,
    batteryLevel: 80,
    battery_level: '80%',
    sessionIndex: 1,
    phaseLevel: 0,
    pumpLevel: 4,
    deviceState,
    timer,
  })

beforeEach(() => {
  jest.useFakeTimers()
  showLockScreen.mockClear()
  // These flags are kept outside the store, so a new store alone would not reset them.
  GetterSetter.setBfLeftContinue(true)
  GetterSetter.setBfRightContinue(true)
  store = newStore()
  // keepLockScreen draws once right away, here without a stopwatch.
  ends = [reportSessions(store), keepLockScreen(store)]
})

afterEach(() => {
  ends.forEach((end) => end())
  jest.useRealTimers()
})

test('a feed is reported step by step, and last of all as stopped', async () => {
  expect(await messagesAfter(startStopwatch('left'))).toMatchObject([
    { type: 'breastfeeding_left', session_state: 'start', timer_value: 0, isContinue: true },
  ])
  // The tick comes 3000 ms after the start, hence the value 3.
  expect(await messagesAfter(countTime())).toMatchObject([{ timer_value: 3, isContinue: false }])
  expect(await heardAfter(TimerActions.startBothSides())).toEqual([
    'breastfeeding_left start',
    'breastfeeding_right start',
  ])
  // With both sides running, a pause of the left one pauses the right one too.
  expect(await heardAfter(pauseStopwatch('left'))).toEqual([
    'breastfeeding_left pause',
    'breastfeeding_right pause',
  ])
  expect(await heardAfter(countTime())).toEqual([])
  expect(await heardAfter(clearSession('breastfeeding'))).toEqual([
    'breastfeeding_left stop',
    'breastfeeding_right stop',
  ])
})

test('pumping by hand is reported once, and not after its stop by a return to the app', async () => {
  expect(await messagesAfter(startStopwatch('pumping'))).toMatchObject([{ pump_type: 'offline' }])
  // Unlike a feed, pumping by hand sends nothing on a tick.
  expect(await heardAfter(countTime())).toEqual([])
  // Both actions come before any delay is over, so the return to the app must not add a start to
  // the stop.
  expect(await heardAfter(AppActions.checkAppState('active'), clearSession('pumping'))).toEqual([
    'pumping stop',
  ])
})

test('a pump that is switched off after its session has stopped', async () => {
  expect(await messagesAfter(HomeActions.isPumpConnected(true), pump(1, 1))).toMatchObject([
    { session_state: 'start', pump_type: 'online', isConnected: true, vacuum_level: 4 },
  ])
  // The changed device state sends no message by itself; the stop follows when the pump
  // disconnects.
  expect(await heardAfter(pump(3, 1))).toEqual([])
  expect(await heardAfter(HomeActions.isPumpConnected(false))).toEqual(['pumping stop'])
})

test("a widget's stop is confirmed even when nothing is saved", async () => {
  // No stopwatch is in use here, so the stored action alone brings the answer.
  const stop = AppActions.saveShortcutData({ type: 'ongoingsession/breastfeeding_left/stop' })
  expect(await heardAfter(stop)).toEqual(['breastfeeding_left stop'])
})

test('a log-out stops what ran, drops what was waiting and clears the lock screen', async () => {
  store.dispatch(startStopwatch('sleep'))
  store.dispatch(AppActions.loggedOut())
  // The followers end before any time has passed, yet the stop still has to go out, and the start
  // that was waiting must not. Emptying the list keeps afterEach from ending them again.
  ends.splice(0).forEach((end) => end())
  expect(await heardAfter()).toEqual(['sleep stop'])
  expect(showLockScreen.mock.lastCall?.[0].stopwatches).toEqual([])
})

// Five steps give five drawings: the empty one at the beginning, and one for each step but the
// tick. After the tick the counted seconds and the moment they were reached have both moved by 3
// s, so the starting point is the same.
test('the lock screen is drawn for each start, pause and stop, and for no tick', async () => {
  const start = Date.now()
  const steps = [
    () => startStopwatch('sleep'),
    countTime,
    () => pauseStopwatch('sleep'),
    () => startStopwatch('sleep'),
    () => clearSession('sleep'),
  ]
  for (const step of steps) await messagesAfter(step())
  const origin = isIos ? 'ongoingsession' : 'onNotificationSession'
  const buttons = (first: string) =>
    [first, 'stop'].map((command) => ({ action: `${origin}/sleep/${command}` }))
  // The pause comes at 6 s and the next start at 9 s. With 6 s already counted, the stopwatch then
  // counts from 9 - 6 = 3 s after the first start.
  expect(showLockScreen.mock.calls.map(([face]) => face.stopwatches)).toMatchObject([
    [],
    [{ countsFrom: start, buttons: buttons('pause') }],
    [{ countsFrom: undefined, pausedText: 'Paused 00:00:06', buttons: buttons('start') }],
    [{ countsFrom: start + 3000 }],
    [],
  ])
})
