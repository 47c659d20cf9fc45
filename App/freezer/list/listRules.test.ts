/*
 * Pins down the rules of the milk list: which containers a filter keeps, how amounts in mixed
 * units add up, and how containers are ordered.
 */
import { totalIn } from '#/services/milk/amounts'

import { matches, inListOrder, noFilter } from './listRules'

test.each([
  [{}, true],
  [{ location: 2, containerType: 1, tray: '3' }, true],
  [{ location: 1 }, false],
  [{ containerType: 2 }, false],
  [{ tray: '03' }, true],
  [{ tray: '3.0' }, true],
  [{ tray: '٣' }, true],
  [{ tray: '3a' }, false],
])('the filter %j keeps a bottle on tray 3 of the freezer: %s', (filter, isKept) => {
  const bottle = { location: 2, containerType: 1, tray: 3 }
  expect(matches({ ...noFilter, ...filter }, bottle)).toBe(isKept)
})

test('the total adds what the cards show', () => {
  const stock = [
    { amount: 100, unit: 'ml' },
    { amount: 2, unit: 'oz' },
  ]
  // The 100 ml count as 3.5 oz beside the 2 oz, and the 2 oz as 59 ml beside the 100 ml.
  expect([totalIn('oz', stock), totalIn('ml', stock)]).toEqual([5.5, 159])
  expect(
    totalIn(
      'oz',
      [0.1, 0.2].map((amount) => ({ amount, unit: 'oz' })),
    ),
  ).toBe(0.3)
})

test('milk stored in different zones is ordered by the moment', () => {
  // In UTC these are 10:00 and 13:00, so comparing the texts would give the wrong order.
  const earlier = { id: 'a', trackAt: '2026-05-10T12:00:00+02:00' }
  const later = { id: 'b', trackAt: '2026-05-10T08:00:00-05:00' }
  expect(inListOrder([earlier, later])).toEqual([later, earlier])
})
