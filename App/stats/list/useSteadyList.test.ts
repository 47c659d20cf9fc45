/*
 * Takes one list through a series of renders, held and then free, and checks which rows the hook
 * shows. Each step builds on the rows shown by the one before, so their order matters.
 */
import { renderHook } from '@testing-library/react-native'

import { entry } from '../sums/testEntries'

import { useSteadyList } from './useSteadyList'

test('a held list only grows at its end, and catches up once it is free', () => {
  // Each character is the id of a row. A "!" is a row as well, and also turns the banner on.
  const listed = (ids: string) => ({
    rows: [...ids].map((id) => ({ ...entry(4, '08:00'), id })),
    hasBanner: ids.includes('!'),
  })
  const { result, rerender } = renderHook(
    ({ list, isHeld }: { list: ReturnType<typeof listed>; isHeld: boolean }) =>
      useSteadyList(list, isHeld),
    { initialProps: { list: listed('bcd'), isHeld: false } },
  )
  const after = (ids: string, isHeld = true) => {
    rerender({ list: listed(ids), isHeld })
    const { rows, hasBanner } = result.current
    return rows.map(({ id }) => id).join('') + (hasBanner ? ' below a banner' : '')
  }
  expect(after('abcd')).toBe('bcd')
  // The last row known from "bcd" is d, so e, f and g are added below it, while "!", a and the
  // banner have to wait.
  expect(after('!abcdefg')).toBe('bcdefg')
  // One has gone, and she scrolls on.
  expect(after('cdefghi')).toBe('bcdefghi')
  expect(after('!acdefghi', false)).toBe('!acdefghi below a banner')
})
