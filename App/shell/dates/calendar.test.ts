/*
 * Checks day counting and the range of believable entry times in a zone with summer time. Weeks
 * and `isDateGreater` go by local calendar days, the other two helpers by exact moments.
 */
import {
  calculateWeeksBetween,
  compareTimeWithPastAndFuture,
  diffInDays,
  isDateGreater,
} from './calendar'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'

// Clocks change within the first two rows. From 1 March to 5 April an hour is missing, so dividing
// elapsed time would give 4 whole weeks instead of 5.
setPhoneTimeZone('America/New_York')

test.each([
  ['over the start of summer time', '2026-03-01', '2026-04-05', 5],
  ['over its end', '2026-10-25', '2026-11-29', 5],
  ['backwards', '2026-04-05', '2026-03-01', 5],
  ['a day short', '2026-03-01', '2026-04-04', 4],
  ['by the calendar, not the hour', '2026-03-01T23:00:00', '2026-03-08T01:00:00', 1],
])('whole weeks %s', (_, from, to, weeks) => {
  expect(calculateWeeksBetween(from, to)).toBe(weeks)
})

test('a date is compared by its day and stays as it was', () => {
  const morning = new Date(2026, 2, 5, 8)
  const evening = new Date(2026, 2, 5, 20)
  expect([isDateGreater(morning, evening), isDateGreater(evening, morning)]).toEqual([true, true])
  expect(isDateGreater(new Date(2026, 2, 4, 23), morning)).toBe(false)
  expect(morning).toEqual(new Date(2026, 2, 5, 8))
})

test('days between moments have a fraction and a sign', () => {
  expect(diffInDays('2026-01-02T12:00:00Z', '2026-01-01T00:00:00Z')).toBe(-1.5)
})

// Both bounds are exclusive: exactly ten years back or an hour ahead is refused, one second inside
// is accepted.
test.each([
  ['2016-06-01T12:00:01Z', true],
  ['2016-06-01T12:00:00Z', false],
  ['2026-06-01T12:59:59Z', true],
  ['2026-06-01T13:00:00Z', false],
  ['no time', false],
])('on 1 June 2026 at noon, an entry of %s can be true: %s', (trackAt, canBe) => {
  expect(compareTimeWithPastAndFuture(trackAt, Date.parse('2026-06-01T12:00:00Z'))).toBe(canBe)
})
