/*
 * Checks the conversion of the curves, the placing of measurements by age, the choice between the
 * weekly and the monthly axis, and the start of the length axis.
 */
import { entry } from '../../sums/testEntries'
import { type AgeScale, ageScaleOf, axisStart, type Chosen, curveOf, pointsOf } from './whoCurves'

const length: Chosen = { measure: 'length', ageScale: 'weekly', isImperial: false }
const inches = { ...length, isImperial: true }
const day = 86_400_000

test('the imperial curves are converted exactly, and not to the steps of the rulers', () => {
  expect(curveOf(inches, 'boys', 50)[0]).toBe(19.6)
  // 51.7 cm is listed with a second decimal, 20.35; plain rounding would make it 20.4.
  expect(curveOf(inches, 'boys', 3).slice(4, 7)).toEqual([20, 20.35, 20.7])
  expect(curveOf({ ...inches, ageScale: 'monthly' }, 'girls', 3)[0]).toBe(18)
  expect(
    curveOf({ measure: 'weight', ageScale: 'monthly', isImperial: true }, 'boys', 50)[24],
  ).toBe(26.9)
})

// Days are rounded up before the division: half a day counts as 1, and 1 / 7 is 0.1429. One step
// past the table is still taken, so 98 days give 14, but 98.04 count as 99 and fall off.
test.each<[days: number, AgeScale, age: number | undefined]>([
  [-1, 'weekly', undefined],
  [0, 'weekly', 0],
  [0.5, 'weekly', 0.1429],
  [98, 'weekly', 14],
  [98.04, 'weekly', undefined],
  [99.5, 'monthly', 3.333],
  [750, 'monthly', 25],
  [751, 'monthly', undefined],
])('%d days after birth on the %s axis', (days, ageScale, age) => {
  const trackAt = new Date(Date.UTC(2026, 0, 1) + days * day).toISOString()
  // The entry at 'noon' has no readable time, and must be missing from the result in each case.
  const points = pointsOf([entry(7, '', { trackAt }), entry(7, 'noon')], '2026-01-01', {
    ...length,
    ageScale,
  })
  expect(points.map((point) => point.age)).toEqual(age === undefined ? [] : [age])
})

// 97 days are 13 whole weeks, the last age of the weekly table; 98 make 14. A birthday still to
// come stays weekly.
test.each([
  [97, 'weekly'],
  [98, 'monthly'],
  [-120, 'weekly'],
])('a baby of %d days gets the %s axis', (days, expected) => {
  expect(ageScaleOf('2026-01-01', new Date(2026, 0, 1 + days, 12).getTime())).toBe(expected)
})

test('a length axis begins below the lowest curve or point', () => {
  expect(axisStart('length', [], curveOf(length, 'boys', 3))).toBe(41.3)
  expect(axisStart('length', [], curveOf(inches, 'girls', 3))).toBe(12.95)
  // The point at 38 lies below the curve, so the axis begins 5 below the point.
  expect(axisStart('length', [{ id: '', age: 0, value: 38 }], curveOf(length, 'boys', 3))).toBe(33)
})
