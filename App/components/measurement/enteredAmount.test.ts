/*
 * Checks which typed texts are read as an amount, with a comma or a point, and which give
 * `undefined`.
 */
import { enteredAmount } from './enteredAmount'

test.each([
  ['3,5', 3.5],
  ['3.05', 3.05],
  [',5', 0.5],
  ['3,', 3],
  ['', 0],
  [',', 0],
  ['١٢٫٥', 12.5],
  ['1.2.3', undefined],
  ['12 ml', undefined],
  ['-4', undefined],
])('%j stands for %p', (text, amount) => {
  expect(enteredAmount(text)).toBe(amount)
})
