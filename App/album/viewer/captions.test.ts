/*
 * Stores an entry for each row, reads it back and compares the caption made from the stored
 * record.
 */
import { getEntriesById } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { createTrackedItem } from '#/storage/trackings'

import { captionOf } from './captions'

// In metric units 754 seconds are 12.6 minutes, shown as 13, and 4 oz are 118.3 ml, shown as 118.
test.each([
  ['Breastfeeding', 'L-13 min', { trackingType: 1, lastBreast: 1, durationTotal: 754 }],
  ['Breastfeeding', 'R-13 min', { trackingType: 99, lastBreast: 3, durationTotal: 754 }],
  [
    'Pumping',
    'B-120 ml',
    { trackingType: 2, lastBreast: 3, amountTotal: 120, amountTotalUnit: 'ml' },
  ],
  ['Bottle', '118 ml', { trackingType: 3, amountTotal: 4, amountTotalUnit: 'oz' }],
  ['Diaper', 'Poo', { trackingType: 4, batchType: 2 }],
  ['Picture', '', { trackingType: 11 }],
])('%s over "%s"', async (title, detail, values) => {
  // Title and detail together make the id, since two rows share a title.
  await orThrow(
    createTrackedItem({ id: detail + title, trackAt: '2026-03-01T03:00:00Z', ...values }),
  )
  const entries = await getEntriesById([detail + title])
  expect(entries.map((entry) => captionOf(entry, false))).toMatchObject([{ title, detail }])
})
