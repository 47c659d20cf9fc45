/*
 * Pins down which texts readNumber takes as an amount and which give undefined, such as a grouped
 * "1.234,5".
 */
import { readNumber } from './typedNumber'

test.each([
  ['3.5', 3.5],
  ['3,5', 3.5],
  ['٣٫٥', 3.5],
  ['۱۲', 12],
  [' 120 ', 120],
  ['3.', 3],
  [',5', 0.5],
  ['0', 0],
  ['', undefined],
  ['.', undefined],
  ['1.234,5', undefined],
  ['12 ml', undefined],
  ['-3', undefined],
  ['1e3', undefined],
  ['Infinity', undefined],
])('%j reads as %p', (text, number) => {
  expect(readNumber(text)).toBe(number)
})
