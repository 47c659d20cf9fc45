/**
 * A wheel is a long strip of rows that repeats its numbers: after the last comes the first. The strip
 * has an end in truth, but nobody turns a wheel that far.
 */
export interface Strip {
  min: number
  /** How many numbers there are before they repeat. */
  count: number
  rows: number
}

export const visibleRows = 5

/** More than any number of flicks would pass. */
const longStrip = 4000

/** So few numbers that one would show twice stand on the strip once. */
export function stripOf(min: number, max: number): Strip {
  const count = Math.max(1, max - min + 1)
  const turns = count > visibleRows ? Math.ceil(longStrip / count) : 1
  return { min, count, rows: turns * count }
}

export function valueAt({ min, count }: Strip, row: number): number {
  return min + (row % count)
}

/** The row of a number in the middle of the strip. A number beyond the range is brought into it. */
export function rowOf({ min, count, rows }: Strip, value: number): number {
  const turns = rows / count
  const place = Math.min(Math.max(Math.trunc(value) - min, 0), count - 1)
  return Math.floor(turns / 2) * count + place
}

export function nearestRow({ rows }: Strip, row: number): number {
  return Math.min(Math.max(Math.round(row), 0), rows - 1)
}
