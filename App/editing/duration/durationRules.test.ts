/*
 * Pins down where the duration pickers end and what one pick does to both sides of a feed.
 */
import { afterPick, columnsUpTo, pickerEnds } from './durationRules'

test.each([
  ['side', 0, [1, 59, 59]],
  ['side', 1, [1, 39, 59]],
  ['feed', 2, [3, 59, 59]],
  ['feed', 3, [3, 19, 59]],
  ['sleep', 99, [99, 59, 59]],
] as const)('the picker of a %s at %d hours ends at %j', (kind, hours, ends) => {
  expect(columnsUpTo(pickerEnds[kind], hours).map(({ max }) => max)).toEqual(ends)
})

// A side may last 6000 s and a feed 12000 s: with 7000 s on the right, 5001 s on the left is
// refused, as both make 12001 s.
test.each([
  [300, 'total', 1501, false, { total: 1501, left: 750, right: 750 }],
  [300, 'total', 12_001, true, { total: 0, left: 0, right: 0 }],
  [300, 'left', 4800, false, { total: 5100, left: 4800, right: 300 }],
  [300, 'right', 6001, true, { total: 600, left: 600, right: 0 }],
  [7000, 'left', 5001, true, { total: 7000, left: 0, right: 7000 }],
] as const)(
  'with %d s on the right, %s becomes %d s',
  (right, row, seconds, isTooLong, durations) => {
    expect(afterPick({ left: 600, right }, row, seconds)).toEqual({ isTooLong, durations })
  },
)
