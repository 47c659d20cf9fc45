/*
 * Runs `keepMirror` against a plain store and a hand-moved clock, then reads the key-value entries
 * as a reader outside the app would. The actions go through the real slices, so the expected texts
 * cover both the counting and its translation into entries.
 */
import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { HomeActions } from '#/state/home'
import { TimerActions } from '#/state/timer'
import { plainStore } from '#/testing/plainStore'

import { keepMirror } from './keepMirror'

let time = 0
afterAll(replaceClock(() => time))

function mirroredStore() {
  time = 100_000
  const store = plainStore()
  keepMirror(store)
  return store
}

/**
 * `keepMirror` doesn't wait for its writes, so a turn of the event loop passes before the entries
 * are read.
 */
async function read(...keys: string[]) {
  await new Promise((resolve) => setImmediate(resolve))
  return keyValueStore.multiGet(keys)
}

test('start and offset give an outside reader the count, with its fraction', async () => {
  const { dispatch } = mirroredStore()
  const sleep = () => read('sleep_timer_value', 'sleep_start_timestamp', 'sleep_timer_offset')
  dispatch(TimerActions.startStopwatch('sleep'))
  expect(await sleep()).toEqual(['0', '100000', ''])
  time += 90_400
  dispatch(TimerActions.pauseStopwatch('sleep'))
  expect(await sleep()).toEqual(['90', '', '90'])
  // The 0.4 s left over at the pause still counts: 90.4 + 2.7 makes 93.1 s, whose last whole
  // second fell at 802600. Less the 3 s beyond the offset, that gives 799600. A reader at 802700
  // finds 3 whole seconds since then, plus 90, which is 93.
  time = 800_000
  dispatch(TimerActions.startStopwatch('sleep'))
  time += 2700
  dispatch(TimerActions.countTime())
  expect(await sleep()).toEqual(['93', '799600', '90'])
  dispatch(TimerActions.resetStopwatches())
  expect(await sleep()).toEqual([null, '', ''])
})

// Feeding and pumping share one list of commands, so the end of a feed also forgets a pumping
// command, but leaves one about sleep.
test.each([
  ['"Start Pumping"', ''],
  ['"Start Sleep"', '"Start Sleep"'],
])('the end of a feed clears its entries, and makes %s into %j', async (command, left) => {
  const { dispatch } = mirroredStore()
  dispatch(TimerActions.startStopwatch('left'))
  await keyValueStore.multiSet([
    ['last_session', command],
    ['is_time_active_left', 'true'],
  ])
  dispatch(TimerActions.clearSession('breastfeeding'))
  expect(
    await read('left_timer_value', 'is_time_active_left', 'reset_timer', 'last_session'),
  ).toEqual([null, 'false', 'true', left])
})

test("the pumping entries are a pump's while it is linked and in session, and the stopwatch's again after that", async () => {
  const { dispatch } = mirroredStore()
  const pumping = () => read('detained_calendar_value_breastfeeding', 'p_timer_value')
  dispatch(TimerActions.setStopwatchDuration('pumping', 600))
  expect(await pumping()).toEqual(['100000', '600'])

  const session = { id: 'a', pumpId: 'pump', start: 50, duration: 120, level: 3, phase: 1 }
  dispatch(HomeActions.getPumpId('pump'))
  dispatch(HomeActions.beginPumpSession(session))
  dispatch(HomeActions.isPumpConnected(true))
  // A link and a begun session are not enough; the entries change over only once the pump session
  // is active. Its start of 50 is in seconds and is mirrored as 50000 ms.
  expect(await pumping()).toEqual(['100000', '600'])
  dispatch(HomeActions.pumpSessionActive(true))
  expect(await pumping()).toEqual(['50000', '120'])
  dispatch(HomeActions.isPumpConnected(false))
  expect(await pumping()).toEqual(['100000', '600'])
})
