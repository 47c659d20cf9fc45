/*
 * These tests pin down two pure helpers of the dashboard: the texts of the date line with its
 * weekday key, and the merge that decides which weights the WHO chart shows. Dates and entries go
 * in as plain values, so neither a server nor a database takes part.
 */
import { type Tracking } from '#/storage/records'

import { daysText, weekdayKey } from './dateTexts'
import { measurementsToShow } from './measurements'

test.each([
  ['2024-01-05', '2024-01-05', 'other', '05 January 2024'],
  ['2023-12-31', '2024-01-02', 'american', 'December 31st 2023 - January 2nd 2024'],
  ['2024-01-12', '2024-01-23', 'american', 'January 12th 2024 - January 23rd 2024'],
  ['2024-01-15', '2024-01-15', 'arabic', '١٥ كانون الثاني ٢۰٢٤'],
] as const)('the date line from %s to %s (%s)', (from, to, form, text) => {
  expect(daysText({ from, to }, form)).toBe(text)
})

test('the weekday is that of the day', () => {
  expect(weekdayKey('2024-03-10')).toBe('days.sunday')
})

describe('the points of the WHO chart', () => {
  const weight = (id: string, values: Partial<Tracking> = {}) =>
    ({ id, weight: 1, isSync: true, isDeleted: false, ...values }) as Tracking
  const stored = [
    weight('changed elsewhere'),
    weight('deleted elsewhere'),
    weight('swiped offline', { isDeleted: true }),
    weight('edited offline', { isSync: false }),
    weight('saved since'),
  ]
  // Ids that end in "since" play the entries touched on this phone after the server was asked.
  const hasChanged = (id: string) => id.endsWith('since')

  test('are the server’s, with what the user did on this phone', () => {
    // The server's copies weigh 2 and the phone's weigh 1, so the weight tells which copy won.
    const entries = ['changed elsewhere', 'swiped offline', 'edited offline', 'deleted since'].map(
      (id) => weight(id, { weight: 2 }),
    )
    const shown = measurementsToShow(stored, { entries, hasChanged })
    expect(Object.fromEntries(shown.map(({ id, weight }) => [id, weight]))).toEqual({
      'changed elsewhere': 2,
      'edited offline': 1,
      'saved since': 1,
    })
    // The object above would swallow a duplicate id; the length wouldn't.
    expect(shown).toHaveLength(3)
  })

  test.each([undefined, { entries: [], hasChanged }])(
    'are the phone’s without an answer',
    (answer) => {
      expect(measurementsToShow(stored, answer)).toEqual(
        stored.filter(({ isDeleted }) => !isDeleted),
      )
    },
  )
})
