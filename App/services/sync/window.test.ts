/*
 * Checks that the window starts 14 days before the last download, or before today when there was
 * none or its time lies ahead.
 */
import { recentDays } from './window'

const at = (day: string) => Date.parse(`${day}T12:00:00Z`)
const today = at('2026-03-20')

test.each([
  ['never', 0, '2026-03-06'],
  ['today', today, '2026-03-06'],
  ['before a long journey', at('2026-01-31'), '2026-01-17'],
  // The phone's clock was ahead at that time.
  ['in the future', at('2027-01-01'), '2026-03-06'],
])('last read %s: entries of two weeks more', (_when, recentAt, startDate) => {
  expect(recentDays(recentAt, today)).toMatchObject({ startDate })
})
