/*
 * Checks that wall times survive being taken apart and rebuilt on either clock, and that changing
 * the half or the day leaves the rest alone.
 */
import { AM, PM, shownTime, withDay, withHalf, withTime } from './wallTime'

const at = (time: string) => `2024-03-05T${time}`

test.each([
  ['00:05', '00', '12', AM],
  ['07:05', '07', '07', AM],
  ['12:05', '12', '12', PM],
  ['23:05', '23', '11', PM],
])('%s on either clock', (time, on24, on12, half) => {
  expect(shownTime(at(time), false)).toEqual({ hour: on24, min: '05', half })
  expect(shownTime(at(time), true)).toEqual({ hour: on12, min: '05', half })
  expect(withTime(at(time), on24, '05', false)).toBe(at(time))
  expect(withTime(at(time), on12, '05', true)).toBe(at(time))
})

test('midnight can be picked', () => {
  expect(withTime(at('14:20'), '00', '00', false)).toBe(at('00:00'))
  // Picking 12 at 14:20 stays in the afternoon and gives 12:00; only the switch to AM turns it
  // into 00:00.
  expect(withHalf(withTime(at('14:20'), '12', '00', true), AM)).toBe(at('00:00'))
})

test('the switch moves a time by half a day, and only once', () => {
  expect(withHalf(at('02:10'), PM)).toBe(at('14:10'))
  expect(withHalf(at('14:10'), PM)).toBe(at('14:10'))
})

test('a day replaces a day and leaves the time', () => {
  expect(withDay(at('14:10'), '2024-02-29T08:00:00+01:00')).toBe('2024-02-29T14:10')
})
