/*
 * Checks that `useOneAtATime` refuses work while some is under way, and is free again after a
 * failure.
 */
import { act, renderHook } from '@testing-library/react-native'

import { useOneAtATime } from './useOneAtATime'

test('a second touch before the next drawing starts nothing', async () => {
  const { result } = renderHook(useOneAtATime)
  const work = jest.fn(async () => 'done')
  // Both calls use the `run` of one drawing, where `isBusy` is still false; only the ref can stop
  // the second.
  const { run } = result.current

  await act(async () =>
    expect(await Promise.all([run(work), run(work)])).toEqual(['done', undefined]),
  )
  expect(work).toHaveBeenCalledTimes(1)
})

test.each([
  ['rejects', () => Promise.reject(new Error('Broken'))],
  [
    'throws at once',
    () => {
      // Thrown before there is a promise; `run` still has to turn it into a rejection.
      throw new Error('Broken')
    },
  ],
])('work that %s leaves the screen ready for the next', async (_, work) => {
  const { result } = renderHook(useOneAtATime)

  await act(() => expect(result.current.run(work)).rejects.toThrow('Broken'))
  expect(result.current.isBusy).toBe(false)
  await act(async () => expect(await result.current.run(async () => 'done')).toBe('done'))
})
