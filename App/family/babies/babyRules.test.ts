/*
 * Checks the rules of the baby forms as pure functions: which form may be saved, what is sent for
 * a new or stored baby, and who may delete one. The clock is a fixed instant passed in as `now`,
 * so no row depends on the day of the run.
 */
import { type AddBaby } from '#/storage/records'

import { asNewBaby, canAdd, emptyForm, formOf, isDeleteBabyOption, toUpload } from './babyRules'

/**
 * Months count from 0, so this is 10 March, 23:30 local time. West of Greenwich the UTC day is
 * already the 11th, and a comparison by UTC day would no longer take '2026-03-11' for a due date.
 */
const now = new Date(2026, 2, 10, 23, 30).getTime()
const born = { name: ' Mia ', birthday: '2026-03-10', gender: 2, weight: 3.45, height: 50 }

test.each([
  ['nothing', emptyForm, false],
  ['a due date alone', { ...emptyForm, birthday: '2026-03-11' }, true],
  ['a baby born today', born, true],
  ['a name of blanks', { ...born, name: '  ' }, false],
  ['no weight', { ...born, weight: 0 }, false],
  ['no length', { ...born, height: 0 }, false],
])('can be saved: %s', (_, form, expected) => {
  expect(canAdd(form, now)).toBe(expected)
})

test.each([
  [
    born,
    false,
    {
      name: 'Mia',
      birthWeight: { unit: 'gram', quantity: 3450 },
      birthHeight: { unit: 'mm', quantity: 500 },
    },
  ],
  [
    { ...born, weight: 7.5, height: 20 },
    true,
    { birthWeight: { unit: 'lb', quantity: 7.5 }, birthHeight: { unit: 'inch', quantity: 20 } },
  ],
  [
    { ...born, name: ' ', birthday: '2026-03-11' },
    false,
    { name: 'Baby 1', birthWeight: { unit: 'gram', quantity: 0 }, birthHeight: { quantity: 0 } },
  ],
])('a new baby as it is sent: %j', (form, isImperial, expected) => {
  expect(toUpload('id', asNewBaby(form, now), isImperial)).toMatchObject(expected)
})

test("a stored weight is shown and saved again in the user's own units", () => {
  const baby: AddBaby = {
    babyId: 'id',
    birthday: '2026-03-01',
    birthWeight: { unit: 'lb', quantity: 7.5 },
    username: 'nora',
    isSync: true,
    isDeleted: false,
  }
  // 7.5 lb is 3.4019 kg, shown as 3.402 and sent as 3402 gram. The missing height and gender
  // become 0.
  const form = formOf(baby, false)
  expect(form).toMatchObject({ weight: 3.402, height: 0, gender: 0 })
  expect(toUpload('id', form, false).birthWeight).toEqual({ unit: 'gram', quantity: 3402 })
})

test.each([
  ['MOTHER', true, 1, false],
  ['MOTHER', true, 2, true],
  ['CAREGIVER', false, 0, true],
  ['CAREGIVER', true, 2, false],
  ['MOTHER_CAREGIVER', false, 1, true],
  ['MOTHER_CAREGIVER', true, 1, false],
  ['MOTHER_CAREGIVER', true, 2, true],
  ['NONE', false, 2, false],
] as const)('deleting as %s, own: %s, with %i own babies', (role, isOwn, count, expected) => {
  // The count matters for a mother's own baby only: with one it is refused, with two allowed.
  expect(isDeleteBabyOption(role, isOwn, count)).toBe(expected)
})
