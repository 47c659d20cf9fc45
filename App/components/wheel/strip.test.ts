/*
 * Checks the row arithmetic of the strip at its edges: wrapping past either end of the range, a
 * strip too short to repeat, and numbers outside the range.
 */
import { nearestRow, rowOf, stripOf, valueAt } from './strip'

const minutes = stripOf(0, 59)
const hours = stripOf(1, 12)

// With 60 numbers, 59 stands on row 2039, so rows 2040 and 2100 both give 0.
test('after the last number comes the first, in both directions', () => {
  const last = rowOf(minutes, 59)
  expect([last, last + 1, last + 61].map((row) => valueAt(minutes, row))).toEqual([59, 0, 0])
  const one = rowOf(hours, 1)
  expect([one - 1, one].map((row) => valueAt(hours, row))).toEqual([12, 1])
})

test('a wheel of few numbers ends where they end', () => {
  const strip = stripOf(0, 1)
  expect(strip.rows).toBe(2)
  expect(nearestRow(strip, 1.7)).toBe(1)
  expect(nearestRow(strip, -0.6)).toBe(0)
})

test('a number beyond the range stands on the nearest one', () => {
  expect(valueAt(hours, rowOf(hours, 0))).toBe(1)
  expect(valueAt(minutes, rowOf(minutes, 75))).toBe(59)
})
