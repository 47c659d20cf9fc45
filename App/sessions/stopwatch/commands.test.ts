/*
 * Checks `commandFor` with a table of commands and states, then with an action that names no
 * command but asks to start at once.
 */
import { commandFor } from './commands'

// A null state is an idle stopwatch, where a stop gives nothing. In the state 'pause' a pause
// resumes, except from the pumping notification.
test.each([
  ['sleep', 'start', 'true', 'start'],
  ['sleep', 'pause', 'true', 'pause'],
  ['sleep', 'pause', 'pause', 'start'],
  ['sleep', 'stop', 'pause', 'stop'],
  ['pumping', 'stop', null, undefined],
  ['pumping', 'onNotificationSession/pause', 'pause', 'pause'],
  ['pumping', '', null, undefined],
] as const)('%s/%s in the state %s means %s', (stopwatch, command, state, expected) => {
  expect(commandFor(stopwatch, { type: `${stopwatch}/${command}` }, state)).toBe(expected)
})

test('the lock screen starts an idle sleep, and leaves a paused one alone', () => {
  const action = { type: 'sleep', tracking_action: true }
  expect(commandFor('sleep', action, null)).toBe('start')
  expect(commandFor('sleep', action, 'pause')).toBeUndefined()
})
