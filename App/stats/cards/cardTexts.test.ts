/*
 * Checks the card texts together with the sums behind them: entries go through summaryCards, and
 * each resulting aggregate through cardTexts. Each card is flattened to one string, so an
 * expectation covers the figures, their order and their units at once. The table covers single
 * types, two further tests cover all types and the WHO view, and the last one covers the time slot
 * alone.
 */
import { type Tracking } from '#/storage/records'

import { summaryCards } from '../sums/cards'
import { type Shown } from '../sums/period'
import { contraction, entry, milk, shown } from '../sums/testEntries'
import { cardTexts, timeSlot } from './cardTexts'

/**
 * An aggregate without a card stays in the result as undefined, so a superfluous one makes the
 * comparison fail instead of vanishing.
 */
function cardsOf(entries: Tracking[], view: Shown, latest?: Tracking[]) {
  return summaryCards(entries, view, latest).map((item) =>
    cardTexts(item, view.isImperial)
      ?.figures.map(({ label, value }) => `${label} ${value}`.trim())
      .join(', '),
  )
}

// In the first row the sides sum to 90 and 118 seconds, each rounded to 2 minutes, hence 4;
// rounding all 208 seconds at once would give 3. In the last row the averages are 91 / 2 = 45.5,
// shown as 45 sec, and 130 / 2 = 65, so the contraction without a frequency is counted too.
test.each<[string, Shown, Tracking[], string]>([
  [
    'each side is rounded by itself, and a contraction is no feed',
    shown(1),
    [
      entry(1, '08:00', { durationRight: 29 }),
      entry(1, '09:00', { durationLeft: 90, durationRight: 89 }),
      contraction('10:00', {}),
    ],
    'Sessions 2, Time 4 min, Left 2 min, Right 2 min',
  ],
  [
    'amounts are converted before they are added',
    shown(2, { isImperial: true }),
    [
      entry(2, '08:00', { ...milk(100, 'ml'), durationTotal: 7500 }),
      entry(2, '09:00', milk(2, 'oz')),
    ],
    'Sessions 2, Time 2 h 5 min, Volume 5.50 oz, Avg. Vol. 2.75 oz',
  ],
  [
    'an entry without an amount leaves the unit',
    shown(2, { isTodaySelected: false }),
    [
      entry(2, '08:00', milk(1, 'oz')),
      entry(2, '2026-01-28T08:00'),
      entry(2, '2026-01-27T08:00', milk(50, 'ml')),
    ],
    'Sessions 2, Time 0, Volume 30 ml, Avg. Vol. 15 ml',
  ],
  [
    'a weight without an amount does not hide the real one of its day',
    shown(6, { graphType: 'who' }),
    [entry(6, '08:00', { weight: 3500, weightUnit: 'gram' }), entry(6, '09:00')],
    'Weight 3.5 Kg',
  ],
  [
    'stored milk is breast milk',
    shown(3),
    [entry(3, '08:00', { ...milk(12.5, 'ml'), feedType: 4 })],
    'Session 1, Volume 12.5 ml, Breast Milk 1, Formula 0, Mix 0',
  ],
  [
    'an unknown unit stands as it came',
    shown(6),
    [entry(6, '08:00', { weight: 1, weightUnit: 'stone' })],
    'Weight 1 stone',
  ],
  [
    'the later measurement holds',
    shown(7, { isImperial: true }),
    [
      entry(7, '08:00', { height: 400, heightUnit: 'mm' }),
      entry(7, '20:00', { height: 520, heightUnit: 'mm' }),
    ],
    'Size 20.5 inch',
  ],
  [
    'the first contraction counts in the averages',
    shown(8),
    [
      contraction('08:00', { durationTotal: 46 }),
      contraction('08:02', { durationTotal: 45, frequency: 130 }),
    ],
    'Sessions 2, Avg. time 45 sec, Avg. frequency 1 min 5 sec',
  ],
])('%s', (_, view, entries, expected) => {
  // The array with one element also asserts that the entries give exactly one card.
  expect(cardsOf(entries, view)).toEqual([expected])
})

test('all types: seven cards, the empty ones with the time of their last entry', () => {
  // This sleep stands in both lists. Its card still counts 0 sessions and merely takes over its
  // time.
  const sleep = entry(5, '2026-02-02T20:00', { durationTotal: 600 })
  // The newer weight, of 9 January, has no amount, so the card is expected to reach back to the
  // 3500 grams of 2 January.
  const latest = [
    sleep,
    entry(6, '2026-01-02T08:00', { weight: 3500, weightUnit: 'gram' }),
    entry(6, '2026-01-09T08:00'),
    entry(7, '2026-02-04T08:00', { height: 50 }),
  ]
  // Types 11 and 99 must add no card: the expected list holds seven, and only the nappy has a
  // session.
  const entries = [
    entry(4, '08:00', { batchType: 1 }),
    entry(11, '09:00'),
    entry(99, '09:00'),
    sleep,
  ]
  expect(cardsOf(entries, shown('select_all'), latest)).toEqual([
    'Sessions 0, Time 0, Left 0, Right 0',
    'Sessions 0, Time 0, Volume 0, Avg. Vol. 0',
    'Sessions 0, Volume 0, Breast Milk 0, Formula 0, Mix 0',
    'Weight 3.5 Kg',
    'Size 0',
    'Session 1, Pee 1, Poo 0, Both 0',
    'Sessions 0, Total Sleep 0',
  ])
  // Sleep comes last among the cards, so at(-1) picks it.
  expect(summaryCards(entries, shown('select_all'), latest).at(-1)?.trackAt).toBe(sleep.trackAt)
})

test('the WHO view lists the last measurement of each day, and tells the years apart', () => {
  // The index gives the weights 1, 2 and 3 Kg. The first is superseded on its own day by the
  // second; the third has the same day and month but lies a year earlier.
  const weights = ['2026-01-05T08:00', '2026-01-05T20:00', '2025-01-05T08:00'].map((at, index) =>
    entry(6, at, { weight: index + 1, weightUnit: 'Kg' }),
  )
  // The order is by time and not by input: 2025 comes before 2026.
  expect(cardsOf(weights, shown(6, { graphType: 'who' }))).toEqual(['Weight 3 Kg', 'Weight 2 Kg'])
})

// The second row has an offset of +14:00 and keeps the day as written, although it is still 2
// February in UTC. An empty or unreadable time gives an empty text.
test.each([
  ['2026-02-03T09:45:00', true, '2 h, 15 mins ago'],
  ['2026-02-03T00:30:00+14:00', false, '02.03.26'],
  ['', true, ''],
  ['noon', false, ''],
])('the time of a card: "%s", one day %s', (trackAt, isOneDay, expected) => {
  // Months count from 0, so this is noon on 3 February, 2 h 15 min after the 09:45 of the first
  // row.
  expect(timeSlot(trackAt, isOneDay, new Date(2026, 1, 3, 12).getTime())).toBe(expected)
})
