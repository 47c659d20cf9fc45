/*
 * Pins the daily schedule to a fixed noon: when it next rings, whether repeating may begin at
 * once, and how a run of days crosses a month's end.
 */
import { canRepeatFromNow, daysFrom, nextOccurrence } from './occurrences'

/**
 * Text without a zone is read as local time, matching the local clock fields that the tested
 * functions use.
 */
const at = (text: string) => new Date(text).getTime()
const now = at('2026-05-10T12:00:00')

test.each([
  ['later today', '2026-05-10T18:30:00', '2026-05-10T18:30:00', true],
  ['earlier today', '2026-05-10T09:00:00', '2026-05-11T09:00:00', true],
  ['this very moment', '2026-05-10T12:00:00', '2026-05-11T12:00:00', true],
  ['tomorrow, before this time of day', '2026-05-11T09:00:00', '2026-05-11T09:00:00', true],
  ['tomorrow, after this time of day', '2026-05-11T18:30:00', '2026-05-11T18:30:00', false],
  ['in two weeks', '2026-05-24T09:00:00', '2026-05-24T09:00:00', false],
  ['months ago', '2026-01-31T23:59:30', '2026-05-10T23:59:30', true],
])('daily from %s', (_, first, next, fromNow) => {
  expect(nextOccurrence(at(first), now)).toBe(at(next))
  // For tomorrow at 18:30 the clock shows 18:30 today already, so repeating from now would ring a
  // day early: false.
  expect(canRepeatFromNow(at(first), now)).toBe(fromNow)
})

test('days go over the end of a month', () => {
  expect(daysFrom(at('2026-05-30T08:00:00'), 3)).toEqual(
    ['2026-05-30T08:00:00', '2026-05-31T08:00:00', '2026-06-01T08:00:00'].map(at),
  )
})
