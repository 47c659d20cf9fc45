import { isWholeDue, recentDays } from './window'

const at = (day: string) => Date.parse(`${day}T12:00:00Z`)
const today = at('2026-03-20')

test.each([
  ['never', 0, '2026-03-06'],
  ['today', today, '2026-03-06'],
  ['before a long journey', at('2026-01-31'), '2026-01-17'],
  // The phone's clock was ahead at that time.
  ['in the future', at('2027-01-01'), '2026-03-06'],
])('last read %s: entries of two weeks more, and of tomorrow', (_when, recentAt, startDate) => {
  const days = recentDays({ recentAt, wholeAt: 0, babies: [] }, today)
  expect(days).toEqual({ startDate, endDate: '2026-03-21' })
})

test.each([
  ['never read', 0, ['ida'], true],
  ['read this week', at('2026-03-16'), ['ida'], false],
  ['read this week, and a baby has joined since', at('2026-03-16'), ['ida', 'emil'], true],
  ['read a week ago', at('2026-03-13'), ['ida'], true],
])('older entries %s', (_when, wholeAt, babies, isDue) => {
  expect(isWholeDue({ recentAt: today, wholeAt, babies: ['ida'] }, today, babies)).toBe(isDue)
})
