/*
 * Drives the dashboard's percentage with fake timers and records what it shows. The completed-load
 * count lives in GetterSetter, outside the progress object, so it is set back to 0 before each
 * test.
 */
import { GetterSetter } from '#/state/processValues'

import { createProgress, type Progress } from './progress'

let shown: (number | undefined)[]
let progress: Progress

beforeEach(() => {
  jest.useFakeTimers()
  GetterSetter.setCompletedApis(0)
  shown = []
  progress = createProgress((percentage) => shown.push(percentage))
})
afterEach(() => jest.useRealTimers())

test('four loads, then the articles, then the rest by itself', () => {
  for (let load = 0; load < 4; load++) progress.count()
  progress.fill()
  expect(shown).toEqual([0, 5, 10, 15, 20])
  progress.rest()
  // The four loads and fill leave the count at 5, so the fourteenth tick shows 18 × 5 = 90. Tick
  // 15 shows 95, then clears it.
  jest.advanceTimersByTime(1400)
  expect(shown.at(-1)).toBe(90)
  jest.advanceTimersByTime(10_000)
  expect(shown.at(-1)).toBeUndefined()
  expect(jest.getTimerCount()).toBe(0)
})

test('another baby begins at the half', () => {
  GetterSetter.setCompletedApis(21)
  progress.reopen()
  expect(shown.at(-1)).toBeUndefined()
  progress.fill()
  expect(shown.at(-1)).toBe(50)
})

test('loads that failed are not waited for', () => {
  progress.count()
  progress.rest()
  expect(shown).toEqual([0, undefined])
})
