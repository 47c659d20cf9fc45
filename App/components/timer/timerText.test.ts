/*
 * Checks how seconds become HH:MM:SS, up to the wrap at 100 hours.
 */
import { timerText } from './timerText'

test.each([
  [0, '00:00:00'],
  [59, '00:00:59'],
  [60, '00:01:00'],
  [3725, '01:02:05'],
  [359_999, '99:59:59'],
  [360_000, '00:00:00'],
])('%i seconds show as %s', (seconds, text) => {
  expect(timerText(seconds)).toBe(text)
})
