/*
 * Checks how days are read, counted, laid out in weeks and held against limits, with the cases
 * where clock changes, leap years or empty values matter.
 */
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

import { addDays, addMonths, dayOf, isWithin, weeksOf } from './days'

// `dayOf` answers in the phone's zone: 23:30 at -05:00 is 05:30 of the next day in Zurich.
setPhoneTimeZone('Europe/Zurich')

test.each([
  ['a moment late in the evening elsewhere', '2024-03-05T23:30:00-05:00', '2024-03-06'],
  ['a day with slashes', '2024/03/05', '2024-03-05'],
  ['no date', 'Invalid date', ''],
  ['nothing', undefined, ''],
])('the day of %s', (_, moment, day) => {
  expect(dayOf(moment)).toBe(day)
})

// Zurich's clocks change on 31 March and 27 October 2024, inside the first two spans.
test('counts days over the ends of months and the nights when the clocks change', () => {
  expect(addDays('2024-03-30', 2)).toBe('2024-04-01')
  expect(addDays('2024-10-28', -2)).toBe('2024-10-26')
  expect(addDays('2024-03-01', -1)).toBe('2024-02-29')
  expect([addMonths('2024-12', 1), addMonths('2024-01', -1)]).toEqual(['2025-01', '2023-12'])
})

// 1 March 2024 is a Friday, so five places stay empty before it from Sunday on, four from Monday
// on.
test.each([
  ['Sunday', 0, [null, null, null, null, null, '2024-03-01', '2024-03-02']],
  ['Monday', 1, [null, null, null, null, '2024-03-01', '2024-03-02', '2024-03-03']],
] as const)('lays out a month from %s on', (_, firstWeekday, firstWeek) => {
  const weeks = weeksOf('2024-03', firstWeekday)
  expect(weeks[0]).toEqual(firstWeek)
  expect(weeks.flat().filter(Boolean)).toHaveLength(31)
})

test('both limits can be chosen themselves', () => {
  const limits = { from: '2024-03-05', to: '2024-03-07' }
  const days = ['2024-03-04', '2024-03-05', '2024-03-07', '2024-03-08']
  expect(days.map((day) => isWithin(day, limits))).toEqual([false, true, true, false])
  expect(isWithin('2999-01-01', { from: '', to: '' })).toBe(true)
})
