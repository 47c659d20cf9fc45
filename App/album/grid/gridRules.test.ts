/*
 * Checks the limit of ten, and that a freed place is filled at the end.
 */
import { toggled } from './gridRules'

test('a selection of ten takes no eleventh, but lets one go', () => {
  const ten = [...'abcdefghij'].reduce(toggled, [])
  expect(toggled(ten, 'k').join('')).toBe('abcdefghij')
  expect(toggled(toggled(ten, 'c'), 'k').join('')).toBe('abdefghijk')
})
