import { replaceClock } from '#/platform/clock'

import {
  diffInSecFromCrntTime,
  getArrayFromHMS,
  getFormattedTime,
  getHHMMSS,
  getTotalMinHoursInSec,
  toHHMMSS,
} from './clockForms'

test.each([
  [3725, '01:02:05', '02:05', '01 : 02 : 05'],
  ['65.8', '00:01:05', '01:05', '00 : 01 : 05'],
  ['', '00:00:00', '00:00', '00 : 00 : 00'],
  [null, '00:00:00', '00:00', '00 : 00 : 00'],
  [360_000, '100:00:00', '00:00', '100 : 00 : 00'],
])('%j seconds on the clock', (seconds, full, short, spaced) => {
  expect([toHHMMSS(seconds), getFormattedTime(seconds), getHHMMSS(seconds).formatTime]).toEqual([
    full,
    short,
    spaced,
  ])
})

test.each([
  [['1', '2', '5'], 3725],
  [[0.5, '', 'x'], 1800],
] as const)('picked parts %j are %d seconds', ([hours, minutes, seconds], total) => {
  expect(getTotalMinHoursInSec(hours, minutes, seconds)).toBe(total)
})

test('the minutes of a picker end sooner once an hour is chosen, unless a limit is given', () => {
  const lastMinute = (...args: Parameters<typeof getArrayFromHMS>) =>
    getArrayFromHMS(...args)[1]?.max
  expect(lastMinute({ hours: 0 })).toBe(59)
  expect(lastMinute({ hours: 1 })).toBe(39)
  expect(lastMinute({ hours: 1 }, 0, 0)).toBe(39)
  expect(lastMinute({ hours: 1 }, 5, 20)).toBe(20)
})

test('a stopwatch catches up whole seconds, and never loses any to a clock set back', () => {
  const restore = replaceClock(() => 10_000)
  expect(['7500', 7500, '', null, 'x', 20_000].map(diffInSecFromCrntTime)).toEqual([
    2, 2, 0, 0, 0, 0,
  ])
  restore()
})
