import {
  convertMinToHours,
  convertSecondsToMinHours,
  convertSecToHourMin,
  convertSecToHours,
  convertSecToMinutes,
} from './durations'

test.each([
  [0, '0 min'],
  [30, '1 min'],
  [89, '1 min'],
  [90, '2 min'],
  [3569, '59 min'],
  [3590, '1 hour'],
  [3600, '1 hour'],
  [3630, '1 hour'],
  [3660, '1 h 1 min'],
  [5400, '1 h 30 min'],
  [7190, '2 hours'],
  [7200, '2 hours'],
])('statistics show %d seconds as %s', (seconds, text) => {
  expect(convertSecToHourMin(seconds)).toBe(text)
})

test.each([
  [45, '45 min', '45 min'],
  [60, '1 hour', '1 hours'],
  [120, '2 hour', '2 hours'],
  [150, '2 h 30 min', '2 h 30 min'],
])('%d minutes are %s, or %s', (minutes, text, textInHours) => {
  expect([convertMinToHours(minutes), convertSecToHours(minutes)]).toEqual([text, textInHours])
})

test.each([
  [0, '0 sec'],
  [60, '1 min'],
  [65.9, '1 min 5 sec'],
  [3600, '1 h'],
  [3605, '1 h 5 sec'],
  [3725, '1 h 2 min 5 sec'],
  [90_061, '1 d 1 h 1 min 1 sec'],
  [-90, '0 sec'],
])('a contraction of %d seconds took %s', (seconds, text) => {
  expect(convertSecondsToMinHours(seconds)).toBe(text)
})

test.each([
  [0, 0],
  [1, 1],
  [89, 1],
  [90, 2],
])('%d seconds count as %d minutes', (seconds, minutes) => {
  expect(convertSecToMinutes(seconds)).toBe(minutes)
})
