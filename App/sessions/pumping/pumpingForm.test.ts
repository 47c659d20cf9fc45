/*
 * Checks the arithmetic of milk amounts and the translation between the form, the store and spoken
 * input. Expected values are written out as literals, so a change of rounding or of a fallback
 * shows up here.
 */
import { emptyLabel } from '#/services/milk'
import {
  type Amounts,
  amountsOf,
  splitEvenly,
  storedAmounts,
  withAmount,
} from '#/services/milk/amounts'

import { blankFormData, dataOf, formOf, type PumpingForm, spokenChange } from './pumpingForm'

const amounts = (total: number, left: number, right: number): Amounts => ({ total, left, right })

// A new total is halved over both sides, while a new side is added to the other one: 70 + 60 gives
// 130. The last row needs rounding, since 0.1 + 0.2 is not exactly 0.3 in floating point.
test.each([
  ['total', 10.25, amounts(0, 0, 0), amounts(10.25, 5.125, 5.125)],
  ['left', 70, amounts(120, 60, 60), amounts(130, 70, 60)],
  ['total', 100, amounts(130, 70, 60), amounts(100, 50, 50)],
  ['right', 0.2, amounts(0.1, 0.1, 0), amounts(0.3, 0.1, 0.2)],
] as const)('entering %s = %d keeps the three amounts in step', (field, value, before, after) => {
  expect(withAmount(before, field, value)).toEqual(after)
})

// Converted values are rounded: 3 oz is about 88.7 ml and shows as 89. A total without sides stays
// without them, and an unchanged unit changes nothing.
test.each([
  ['ml', amounts(130, 70, 60), 'oz', amounts(4.5, 2.25, 2.25)],
  ['oz', amounts(4.25, 2.125, 2.125), 'ml', amounts(126, 63, 63)],
  ['oz', amounts(3, 3, 0), 'ml', amounts(89, 89, 0)],
  ['ml', amounts(120, 0, 0), 'oz', amounts(4, 0, 0)],
  ['oz', amounts(7.125, 2, 5.125), 'oz', amounts(7.125, 2, 5.125)],
] as const)('amounts entered in %s (%j) are shown in %s', (from, entered, to, shown) => {
  expect(amountsOf(storedAmounts(entered, from), to)).toEqual(shown)
})

test('a form comes back from the saved store as it was entered', () => {
  const form: PumpingForm = {
    unit: 'ml',
    amounts: amounts(130, 70, 60),
    lastBreast: 2,
    isBadSession: true,
    note: 'sore',
    pictureId: 'p1',
    label: { ...emptyLabel, location: 2, tray: '7' },
  }
  // The trip through JSON drops undefined keys, so formOf must restore the form without them.
  const stored = JSON.parse(JSON.stringify(dataOf(form, 'ml')))
  expect(formOf(stored, 'ml')).toEqual(form)
  // The pump link takes every value that is set for a choice.
  expect(stored.inventory).toEqual({ location: 2, number: '', trayNumber: '7' })
  expect(formOf(blankFormData, 'ml')).toEqual(formOf({}, 'ml'))
})

// Zero or NaN milk leaves the amounts alone, and "five" gives an empty number.
test.each([
  [{ milkQuantity: 4, milkUnit: 'oz', isSaveMilk: 'No' }, { amounts: splitEvenly(118) }],
  [{ milkQuantity: NaN, milkUnit: 'ml' }, {}],
  [
    { milkQuantity: 0, milkUnit: 'ml', isSaveMilk: 'Yes', bottleNumber: 'five', trayNumber: '2' },
    { label: { containerType: 1, location: 2, number: '', tray: '2' } },
  ],
] as const)('spoken milk %j changes only what was understood', (milk, change) => {
  expect(spokenChange(milk, 'ml')).toEqual(change)
})
