/*
 * Checks the ruler's arithmetic on six scales: which marks there are, and how amounts and places
 * turn into each other. Steps such as 0.05 have no exact binary form, so some cases hold only
 * through the rounding and the tolerance in the code.
 */
import { endOf, markBeyond, marksBetween, placeOf, readAt, type Scale } from './scale'

const ml: Scale = {
  gap: 16,
  step: 10,
  maximum: 1010,
  range: 50,
  decimals: 0,
  isFine: true,
  restrictPoint: 1006,
}
const oz: Scale = { gap: 16, step: 0.25, maximum: 34, range: 1, decimals: 2, isFine: false }
const kg: Scale = { gap: 16, step: 0.05, maximum: 20.5, range: 0.25, decimals: 3, isFine: true }
const cm: Scale = { gap: 16, step: 1, maximum: 122, range: 5, decimals: 1, isFine: true }
const inch: Scale = { gap: 16, step: 0.5, maximum: 48, range: 1, decimals: 1, isFine: true }
const lb: Scale = { gap: 16, step: 0.25, maximum: 45, range: 1, decimals: 2, isFine: true }

// The count is maximum / step + 1, as 0 has a mark too: 1010 / 10 + 1 = 102. Marks run on past
// `restrictPoint`, and the last label may come before the last mark, as 120 does before 122.
test.each([
  ['ml', ml, 102, [0, 50, 1000]],
  ['oz', oz, 137, [0, 1, 34]],
  ['kg', kg, 411, [0, 0.25, 20.5]],
  ['cm', cm, 123, [0, 5, 120]],
  ['inch', inch, 97, [0, 1, 48]],
  ['lb', lb, 181, [0, 1, 45]],
])('%s: marks from 0 to the maximum, the labels at whole distances', (_, scale, count, labels) => {
  const marks = marksBetween(scale, -1000, 100_000)
  const labelled = marks.filter((mark) => mark.isLabelled).map((mark) => mark.value)
  expect(marks).toHaveLength(count)
  expect(marks.at(-1)?.value).toBe(scale.maximum)
  expect([labelled[0], labelled[1], labelled.at(-1)]).toEqual(labels)
})

test('every amount that can be typed is read as it was typed', () => {
  for (const scale of [ml, kg, cm, lb]) {
    const unit = 10 ** -scale.decimals
    for (let count = 0; count * unit <= (scale.restrictPoint ?? scale.maximum); count++) {
      // The product can carry a binary remainder, as 3 * 0.1 does; rounding gives the number as
      // typed.
      const value = Number((count * unit).toFixed(scale.decimals))
      expect(readAt(scale, placeOf(scale, value))).toBe(value)
    }
  }
})

// 24 points are 1.5 gaps: 15 ml on a fine ruler, but one whole mark, 0.25, on the other. 0.15 /
// 0.05 falls just short of 3 and would read 0.1 without the tolerance.
test.each([
  ['between two marks', ml, 24, 15],
  ['between two marks of a ruler that reads marks alone', oz, 24, 0.25],
  [
    'on a mark whose place is not a round number',
    { ...kg, isFine: false },
    (0.15 / 0.05) * 16,
    0.15,
  ],
  ['before 0', ml, -5, 0],
  ['at the restriction point', ml, endOf(ml), 1006],
  ['at a restriction point between two marks', { ...ml, isFine: false }, 100_000, 1006],
  ['at the end', cm, 100_000, 122],
])('reads %s', (_, scale, place, value) => {
  expect(readAt(scale, place)).toBe(value)
})

test.each([
  ['an amount beyond the maximum', ml, 1200, 1006],
  ['an amount below 0', ml, -3, 0],
  ['an amount between the marks that count', oz, 4.3, 4.25],
])('stands for %s at the nearest place it has', (_, scale, value, read) => {
  expect(readAt(scale, placeOf(scale, value))).toBe(read)
})

// From 123, position 12.3 counts as 12 on the way up and 13 on the way down, which gives 130 and
// 120. After 1000 the mark 1010 is cut to 1006.
test.each([
  [ml, 123, 1, 130],
  [ml, 123, -1, 120],
  [ml, 120, -1, 110],
  [ml, 1000, 1, 1006],
  [ml, 1006, -1, 1000],
  [ml, 0, -1, 0],
  [kg, 0.15, 1, 0.2],
])('from %#: %j at %d by %d marks comes to %d', (scale, value, steps, next) => {
  expect(markBeyond(scale, value, steps)).toBe(next)
})
