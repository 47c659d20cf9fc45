/*
 * Runs `useSaveByItself` on fake timers while the screen is covered and uncovered in turn.
 */
import { renderHook } from '@testing-library/react-native'

import { useSaveByItself } from './useSaveByItself'

/**
 * Jest lets a mock factory use outer variables only if their names begin with `mock`.
 */
let mockIsInFront = true
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockIsInFront }))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('a spoken entry waits while another screen covers it, and is saved once', () => {
  const save = jest.fn()
  const { rerender } = renderHook(() => useSaveByItself(true, save))
  const savesAfter = (isInFront: boolean) => {
    mockIsInFront = isInFront
    rerender(undefined)
    jest.advanceTimersByTime(1000)
    return save.mock.calls.length
  }
  // The second step saves; the fourth finds `isDone` set.
  expect([false, true, false, true].map(savesAfter)).toEqual([0, 1, 1, 1])
})
