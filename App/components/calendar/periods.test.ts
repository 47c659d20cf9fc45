/*
 * Follows a range through period buttons, pressed days and reopening. Today is always passed in as
 * text, so no result depends on the clock.
 */
import { chooseDay, choosePeriod, openRange } from './periods'

/**
 * Lies far from every `today` below, so that a kept range can't be taken for a computed one.
 */
const held = { start: '2024-01-10', end: '2024-01-12', period: 'period' } as const

// Both ends count: last week is today and the six days before it, 4 to 10 March.
test.each([
  ['today', '2024-03-31', '2024-03-31', '2024-03-31'],
  ['yesterday', '2024-03-01', '2024-02-29', '2024-02-29'],
  ['last_week', '2024-03-10', '2024-03-04', '2024-03-10'],
  ['last_month', '2024-03-31', '2024-03-01', '2024-03-31'],
  ['all', '2024-03-31', held.start, held.end],
  ['period', '2024-03-31', held.start, held.end],
] as const)('%s, pressed on %s', (period, today, start, end) => {
  expect(choosePeriod(held, period, today)).toEqual({ start, end, period })
})

test('all of a range without an end is its one day', () => {
  expect(choosePeriod({ ...held, end: null }, 'all', '2024-03-31').end).toBe(held.start)
})

// The button's range already has an end, so the first press begins anew. Then 22 ends the range
// from 20, 18 restarts it, and 25 restarts a finished one.
test('days pressed one after another', () => {
  const today = choosePeriod(held, 'today', '2024-03-31')
  const first = chooseDay(today, '2024-03-20')
  expect(first).toEqual({ start: '2024-03-20', end: null, period: 'period' })
  const second = chooseDay(first, '2024-03-22')
  expect(second).toEqual({ ...first, end: '2024-03-22' })
  expect(chooseDay(first, '2024-03-18').start).toBe('2024-03-18')
  expect(chooseDay(second, '2024-03-25')).toEqual({ ...first, start: '2024-03-25' })
})

// "Today" drops the remembered dates for the day of opening, "Custom" keeps them, and an end that
// is no date becomes the start.
test('what a screen remembers is read anew on the day of opening', () => {
  const yesterday = ['2024-03-30', '2024-03-30']
  expect(openRange(yesterday, 'Today', '2024-03-31').start).toBe('2024-03-31')
  expect(openRange(yesterday, 'Custom', '2024-03-31').start).toBe('2024-03-30')
  expect(openRange(['2024-03-30', 'Invalid date'], 'Custom', '2024-03-31').end).toBe('2024-03-30')
})
