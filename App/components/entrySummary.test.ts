/*
 * Checks the one-line summary of an entry in metric and in imperial units. Each row overrides a
 * few properties of a nappy entry, so the rows with only a `batchType` keep type 4.
 */
import { type Tracking } from '#/storage/records'

import { entrySummary } from './entrySummary'

/** The properties that these rules read. */
const entry = (given: Partial<Tracking>) =>
  ({ isMother: false, trackingType: 4, memberId: 'nora', createdAt: '', ...given }) as Tracking

/**
 * 905 seconds are 15 minutes and 5 seconds, and read "15 min".
 */
const feed = { trackingType: 1, durationTotal: 905 }
const milk = { amountTotal: 120, amountTotalUnit: 'ml' }

// The first row keeps type 1 and still reads as a contraction, because `isMother` outranks the
// type.
test.each<[Partial<Tracking>, metric: string, imperial?: string]>([
  [{ ...feed, isMother: true, durationTotal: 58 }, 'Cont.-1 min'],
  [{ ...feed, lastBreast: 1 }, 'L-15 min'],
  [{ ...feed, lastBreast: 3 }, 'R-15 min'],
  [{ ...milk, trackingType: 2, lastBreast: 3 }, 'B-120 ml', 'B-4 oz'],
  [{ ...milk, trackingType: 2, lastBreast: 2 }, 'R-120 ml', 'R-4 oz'],
  [{ ...milk, trackingType: 3 }, '120 ml', '4 oz'],
  [{ batchType: 1 }, 'Pee'],
  [{ batchType: 2 }, 'Poo'],
  [{ batchType: 3 }, 'Both'],
  [{ trackingType: 5, durationTotal: 5400 }, '1 h 30 min'],
  [{ trackingType: 6, weight: 4300, weightUnit: 'gram' }, '4.3 Kg', '9.5 lb'],
  [{ trackingType: 7, height: 540, heightUnit: 'mm' }, '54 cm', '21.5 in'],
  [{ trackingType: 11 }, 'Picture'],
  [{ trackingType: 99 }, ''],
])('%j reads "%s"', (given, metric, imperial = metric) => {
  // A row without an imperial text expects the metric one twice.
  expect([false, true].map((isImperial) => entrySummary(entry(given), isImperial))).toEqual([
    metric,
    imperial,
  ])
})
