/*
 * Answers the loads by hand, in an order the test picks, to show that `useLoaded` ties each value
 * to its subject.
 */
import { act, renderHook } from '@testing-library/react-native'

import { useLoaded } from './useLoaded'

test('what was loaded for one subject is never the value of another, however late it comes', async () => {
  const answers = new Map<string, () => void>()
  const load = (baby: string) =>
    new Promise<string>((resolve) => answers.set(baby, () => resolve(`Photo of ${baby}`)))
  const answer = (baby: string) => act(async () => answers.get(baby)?.())
  const { result, rerender } = renderHook((baby: string) => useLoaded(baby, () => load(baby)), {
    initialProps: 'Ada',
  })
  await answer('Ada')

  rerender('Ben')
  expect(result.current).toEqual({ value: undefined, lastValue: 'Photo of Ada' })

  rerender('Cem')
  await answer('Cem')
  // Ben's answer comes last, but the change to Cem has already ended his effect, so it is dropped.
  await answer('Ben')
  expect(result.current.value).toBe('Photo of Cem')
})
