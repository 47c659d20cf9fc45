/*
 * Checks both directions of the rules: a spoken amount converted to the ruler's unit and held
 * within its limit, and an entered amount turned into the fields to be stored.
 */
import { amountOnScale, entryFields } from './measurementRules'

const limits = { cm: 122, inch: 48, Kg: 20.5, lb: 45 }

// Results are rounded for the target ruler: 3 Kg is about 6.61 lb and becomes 6.5. 60 inches would
// be over 152 cm, so the limit of 122 applies, while a negative amount or `NaN` gives 0.
test.each([
  ['Height', 50, 'cm', 'cm', 50],
  ['Height', 505, 'mm', 'cm', 50.5],
  ['Height', 20, 'inch', 'cm', 51],
  ['Height', 50, 'cm', 'inch', 19.5],
  ['Height', 60, 'inch', 'cm', 122],
  ['Height', 60, 'feet', 'inch', 48],
  ['Weight', 3500, 'gram', 'Kg', 3.5],
  ['Weight', 3, 'Kg', 'lb', 6.5],
  ['Weight', 8, 'lb', 'Kg', 3.629],
  ['Weight', 45, 'lb', 'Kg', 20.5],
  ['Weight', 30, 'Kg', 'Kg', 20.5],
  ['Weight', -3, 'Kg', 'lb', 0],
  ['Weight', NaN, 'Kg', 'Kg', 0],
] as const)('%s spoken as %d %s is, in %s, %d', (measurement, amount, said, unit, shown) => {
  const scale = { unit, maximum: limits[unit] }
  expect(amountOnScale(measurement, { amount, unit: said }, scale)).toBe(shown)
})

test.each([
  ['Height', 50.5, 'cm', { trackingType: 7, height: 505, heightUnit: 'mm' }],
  ['Height', 20.5, 'inch', { trackingType: 7, height: 20.5, heightUnit: 'inch' }],
  ['Weight', 4.015, 'Kg', { trackingType: 6, weight: 4015, weightUnit: 'gram' }],
  ['Weight', 7.75, 'lb', { trackingType: 6, weight: 7.75, weightUnit: 'lb' }],
] as const)('%s of %d %s is stored', (measurement, amount, unit, fields) => {
  expect(entryFields(measurement, amount, unit)).toEqual(fields)
})
