/*
 * Checks how raw pump records become shown values, which seconds the timer displays, and which
 * status wins when several apply.
 */
import { liveValues, shownSeconds, statusOf } from './liveRules'

const records = {
  plivaData: { timer: 7, pumpLevel: 0, battery_level: '40%' },
  verdaneData: { timer: '300', goalTime: '900', rhythemLevel: '1', deviceAlertState: '32' },
}
/**
 * The base for the later tests, which override single fields; it has an air leak unless a row
 * takes it away.
 */
const older = liveValues('verdane', records)

test('each pump shows the record of its own family, and an unknown one none', () => {
  expect(older).toMatchObject({ timer: 300, goal: 900, level: 0, rhythm: 1, hasAirLeak: true })
  expect(liveValues('tavlo', records)).toMatchObject({
    timer: 7,
    goal: 0,
    level: 3,
    battery: '40%',
    rhythm: undefined,
    hasAirLeak: false,
  })
  // 'Strideo' has no linked model, so it reads neither record, and its level stays 0 instead of
  // the start level.
  expect(liveValues('Strideo', records)).toMatchObject({ timer: 0, level: 0, battery: '' })
})

test.each([
  [300, true, 600],
  [300, false, 300],
  [900, true, 900],
])('at %d s of a goal of 900, counting down: %s, shows %d', (timer, countsDown, shown) => {
  expect(shownSeconds({ ...older, timer }, countsDown)).toBe(shown)
})

// The first three rows also fit later statuses, as the leak is set and the connection is gone. The
// last shows that a running pump at 0 seconds is not waiting.
test.each([
  ['waiting', { timer: 0 }, { pumpRunning: false, isConnected: false }],
  ['paused', {}, { isConnectionPause: true, isConnected: false }],
  ['lost', {}, { isConnected: false }],
  ['airLeak', {}, {}],
  ['running', { timer: 0, hasAirLeak: false }, {}],
])('the status is "%s" before all that follow it', (status, live, link) => {
  const running = { isConnected: true, pumpRunning: true, isConnectionPause: false }
  expect(statusOf({ ...older, ...live }, { ...running, ...link })).toBe(status)
})
