/*
 * Checks the texts, the spoken marks and the age that a row shows for an entry.
 */
import { contraction, entry, milk } from '../sums/testEntries'
import { ageText, markNames, rowTexts } from './rowTexts'

const at = '08:00'

// 905 seconds are cut to 15 whole minutes, and a breast code of 3 adds no side to a breastfeeding
// row. Pain level 5 is the last name in the list, so 6 gives an empty text, which is filtered out.
test.each([
  [entry(1, at, { durationTotal: 905, lastBreast: 1 }), ['15 min', 'Left']],
  [entry(1, at, { durationTotal: 905, lastBreast: 3 }), ['15 min']],
  [entry(2, at, { ...milk(120, 'ml'), durationTotal: 600 }), ['4 oz', '10 min', 'Both']],
  [entry(3, at, { ...milk(2, 'oz'), feedType: 4 }), ['2 oz', 'Saved Milk']],
  [entry(4, at), ['Both']],
  [entry(5, at, { durationTotal: NaN }), ['0 min']],
  [contraction(at, { durationTotal: 65.9, painLevel: 5 }), ['1 min 5 sec', 'Very Strong']],
  [contraction(at, { durationTotal: 40, painLevel: 6 }), ['40 sec']],
  [entry(99, at), []],
])('the texts of a row, in imperial units: %#', (item, expected) => {
  expect(rowTexts(item, true)).toEqual(expected)
})

test('screen readers hear the marks', () => {
  const session = entry(2, at, { pumpId: 'pump', savedMilk: true, remark: 'sore' })
  expect(markNames(session, 'caregiver')).toEqual([
    'Caregiver',
    'Recorded by the pump',
    'With a note',
    'Saved Milk',
  ])
})

test('an entry made since the clock last moved is new, and an unreadable time has no age', () => {
  const item = entry(4, at)
  // The entry is 30 seconds ahead, within the minute allowed, so its own time replaces `now`.
  expect(ageText(item, Date.parse(item.trackAt) - 30_000)).toBe('Just Now')
  expect(ageText(entry(4, 'noon'), 0)).toBe('')
})
