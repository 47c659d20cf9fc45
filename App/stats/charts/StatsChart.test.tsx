/*
 * Renders StatsChart with made-up entries, then reads back the spoken labels or searches the drawn
 * tree for NaN. `spoken` collects the labels of the images on screen at the moment of the call, so
 * it is called again after a press has changed the view.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'

import { type Tracking } from '#/storage/records'

import { type Shown } from '../sums/period'
import { contraction, entry, milk, shown } from '../sums/testEntries'
import { StatsChart } from './StatsChart'

const draw = (entries: Tracking[], view: Shown) =>
  render(
    <StatsChart
      entries={entries}
      shown={view}
      baby={{}}
      isLoading={false}
      onGraphTypeChange={jest.fn()}
    />,
  )

const spoken = () => screen.queryAllByRole('img').map(({ props }) => props['aria-label'])

test('screen readers hear each bar with its day and value, in the chosen view', () => {
  const sides = { amountLeft: 70, amountRight: 50 }
  const sessions = [
    entry(2, '08:00', { ...milk(120, 'ml'), ...sides, durationTotal: 900 }),
    entry(2, '2026-01-28T08:00', milk(30, 'ml')),
  ]
  draw(sessions, shown(2, { isTodaySelected: false }))
  // Wednesday's session has no duration, so that part is left out; Tuesday's 900 seconds are told
  // as 15 min.
  expect(spoken()).toEqual(['Wednesday: Volume 30 ml', 'Tuesday: Volume 120 ml, Duration 15 min'])
  fireEvent.press(screen.getByLabelText('Pumping L & R'))
  // Wednesday drops out of this view, as its session has no amounts by side.
  expect(spoken()).toEqual(['Tuesday: Volume L 70 ml, Volume R 50 ml'])
})

test('a contraction without pain is told, though it has no bar', () => {
  draw([contraction('14:05', { painLevel: 0 })], shown(8))
  fireEvent.press(screen.getByLabelText('Contractions Intensity'))
  // 14:05 counts towards the hour of 14:00, and the label may follow either clock format.
  expect(spoken()).toEqual([expect.stringMatching(/^(14:00|2:00 pm): Intensity None$/)])
})

test.each([0, 1, 2, 3, 4, 5, 8] as const)(
  'type %d draws zeros and unreadable times without "NaN"',
  (type) => {
    // 'noon' can't be read as a time. Type 0 is falsy, so its chart gets entries of type 5.
    const entries = ['08:00', 'noon'].map((at) =>
      type === 8 ? contraction(at, {}) : entry(type || 5, at),
    )
    draw(entries, shown(type))
    // Without this check, the search for NaN could pass merely because no chart was drawn.
    expect(screen.queryByText('No data available')).toBeNull()
    const isBroken = (value: unknown) =>
      Number.isNaN(value) || (typeof value === 'string' && value.includes('NaN'))
    expect(screen.root.findAll(({ props }) => Object.values(props).some(isBroken))).toHaveLength(0)
  },
)
