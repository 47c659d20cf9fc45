/*
 * Checks which bottles and pumping sessions canSwipe lets the user delete by a swipe.
 */
import { tables, toRecord } from '#/storage/tables'

import { entry } from '../sums/testEntries'
import { canSwipe } from './canSwipe'

/**
 * A session with its stock record, whose isDeleted says that the milk has gone. The last case has
 * no such record, and counts as gone too.
 */
const stored = (isDeleted: boolean) => ({
  savedMilk: true,
  inventory: { ...toRecord(tables.VirtualFreezerSchema, []), isDeleted },
})

test.each([
  ['a bottle of formula', 3, { feedType: 2 }, true],
  ['a bottle of stored milk', 3, { feedType: 4 }, false],
  ['a session whose milk is in stock', 2, stored(false), true],
  ['a session whose milk has gone, before the server knows', 2, stored(true), false],
  ['a session whose milk has gone', 2, { savedMilk: true }, false],
])('%s', (_name, type, values, isSwiped) => {
  expect(canSwipe(entry(type, '08:00', values))).toBe(isSwiped)
})
