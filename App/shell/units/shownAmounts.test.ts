import { cmToIn, convertMlToOz, inToCm, kgToLbs, lbsToKg, mlToOz, ozToMl } from './conversions'
import {
  heightConversionHandler,
  volumeConversionHandler,
  weightConversionHandler,
} from './shownAmounts'

test.each([
  [mlToOz, 3, 0],
  [mlToOz, '4', 0.25],
  [mlToOz, 30, 1],
  [mlToOz, 100, 3.5],
  [mlToOz, 1006, 34],
  [ozToMl, 1, 30],
  [ozToMl, 34, 1006],
  [kgToLbs, 3.5, 7.75],
  [kgToLbs, '20.5', 45],
  [lbsToKg, 7.75, '3.515'],
  [lbsToKg, 45, 20.5],
  [lbsToKg, 0.5, 0],
  [cmToIn, 50, 19.5],
  [inToCm, 19.5, 50],
  [convertMlToOz, 100, 3.38],
])('%p of %j is %j', (convert, amount, converted) => {
  expect(convert(amount)).toBe(converted)
})

test.each([
  [true, 'ml', 100, 3.5, 'oz'],
  [false, 'oz', 4, 118, 'ml'],
  [true, 'oz', 4, 4, 'oz'],
  [false, 'ml', 0, 0, 'ml'],
  [true, 'ml', 0, 0, 'oz'],
  // Too little for a step, yet never nothing.
  [true, 'ml', 3, '0.10', 'oz'],
  [true, 'ml', 2, '0.07', 'oz'],
  [true, 'ml', 0.1, '0.01', 'oz'],
  [false, 'oz', 0.01, '0.30', 'ml'],
])('milk, imperial %s: %s %d shows as %j %s', (isImperial, unit, value, shown, shownUnit) => {
  expect(volumeConversionHandler(isImperial, unit, value)).toEqual({
    convertedVolume: shown,
    convertedVolumeUnit: shownUnit,
  })
})

test.each([
  [false, 'gram', 3500, 3.5, 'Kg'],
  [true, 'gram', 3500, 7.75, 'lb'],
  [true, 'Kg', 20.5, 45, 'lb'],
  [false, 'lb', 7.75, '3.515', 'Kg'],
  [true, 'gram', 50, '0.11', 'lb'],
  [false, 'lb', 0.5, '0.23', 'Kg'],
])('weight, imperial %s: %s %d shows as %j %s', (isImperial, unit, value, shown, shownUnit) => {
  expect(weightConversionHandler(isImperial, unit, value)).toEqual({
    convertedWeight: shown,
    convertedWeightUnit: shownUnit,
  })
})

test.each([
  [true, 'mm', 500, 19.5, 'inch'],
  [false, 'mm', 500, 50, 'cm'],
  [false, 'inch', 19.5, 50, 'cm'],
  [true, 'mm', 5, '0.20', 'inch'],
])('length, imperial %s: %s %d shows as %j %s', (isImperial, unit, value, shown, shownUnit) => {
  expect(heightConversionHandler(isImperial, unit, value)).toEqual({
    convertedHeight: shown,
    convertedHeightUnit: shownUnit,
  })
})
