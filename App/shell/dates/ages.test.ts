/*
 * Puts one length of time through three wordings, so that each row shows how much detail each of
 * them keeps.
 */
import { diffInDaysFromNow, diffInHoursMinutes, getMilkAge } from './ages'

const minute = 60_000
const hour = 60 * minute
const day = 24 * hour

// Parts are rounded down: 110 minutes stay "1 h old", 40 days hold one month of 30 days and 800
// days two years of 365. Only the third wording knows months and years.
test.each([
  [30_000, 'Just Now', 'Just Now', 'Just Now'],
  [minute, '1 min ago', '1 min old', '1 min ago'],
  [5 * minute, '5 mins ago', '5 mins old', '5 mins ago'],
  [65 * minute, '1 h, 5 mins ago', '1 h old', '1 hour ago'],
  [110 * minute, '1 h, 50 mins ago', '1 h old', '1 hour ago'],
  [2 * hour, '2 hours ago', '2 h old', '2 hours ago'],
  [day, '1 day ago', '1 day old', '1 day ago'],
  [day + minute, '1 day, 1 min ago', '1 day old', '1 day ago'],
  [25 * hour, '1 day, 1 hour ago', '1 day old', '1 day ago'],
  [2 * day + 65 * minute, '2 days, 1 h, 5 mins ago', '2 days old', '2 days ago'],
  [40 * day, '40 days ago', '40 days old', '1 month ago'],
  [800 * day, '800 days ago', '800 days old', '2 years ago'],
])('after %d ms: %s, %s, %s', (length, exact, milk, short) => {
  const then = 1_700_000_000_000
  const at = then + length
  // Swapping the arguments must give the same text, since the distance is absolute.
  expect([diffInHoursMinutes(then, at), diffInHoursMinutes(at, then)]).toEqual([exact, exact])
  expect([getMilkAge(then, at), diffInDaysFromNow(then, at)]).toEqual([milk, short])
})
