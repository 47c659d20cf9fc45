/*
 * Checks which entries sessionsByDay keeps, how it orders them and how the locale changes the day
 * titles.
 */
import { sessionsByDay } from './sessionsByDay'

/**
 * Month 2 is March, as months count from 0. The time is local, so 23 o'clock falls on the given
 * day in whatever zone the test runs.
 */
const entry = (id: string, day: number, hour: number, other = {}) => ({
  id,
  trackAt: new Date(2026, 2, day, hour).toISOString(),
  trackingType: 2,
  isMother: false,
  ...other,
})

const entries = [
  entry('yesterday', 4, 23),
  entry('morning', 5, 6),
  entry('evening', 5, 20),
  entry('bottle', 5, 9, { trackingType: 3 }),
  entry('of the mother', 5, 9, { isMother: true }),
]

test.each([
  ['en-US', '03/05/2026', '03/04/2026'],
  ['en-GB', '05/03/2026', '04/03/2026'],
])('only pumping sessions are listed, by day and the newest first (%s)', (locale, newer, older) => {
  const days = sessionsByDay(entries, locale)
  expect(days.map(({ title, items }) => [title, ...items.map(({ id }) => id)])).toEqual([
    [newer, 'evening', 'morning'],
    [older, 'yesterday'],
  ])
})
