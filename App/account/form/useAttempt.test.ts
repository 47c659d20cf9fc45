/*
 * Checks that `useAttempt` runs one task at a time and can be used again after a task has thrown.
 */
import { Keyboard } from 'react-native'
import { act, renderHook } from '@testing-library/react-native'

import { useAttempt } from '#/components/form/useAttempt'

const dismiss = jest.spyOn(Keyboard, 'dismiss')

test('a second press sets off nothing, and an exception leaves the way free for another', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const { result } = renderHook(() => useAttempt('AnyScreen'))
  const task = jest.fn().mockRejectedValueOnce(new Error('broken')).mockResolvedValue(undefined)

  // Both calls start before a render can show `isBusy`, so the hook has to turn the second away
  // without relying on rendered state.
  await act(() => Promise.all([result.current.attempt(task), result.current.attempt(task)]))
  expect(task).toHaveBeenCalledTimes(1)
  expect(dismiss).toHaveBeenCalled()
  expect(result.current).toMatchObject({ isBusy: false, problem: 'failed' })

  await act(() => result.current.attempt(task))
  expect(result.current.problem).toBeUndefined()
  warn.mockRestore()
})
