/*
 * Checks on a fake clock that each call starts the wait again and that the action then runs once.
 */
import { debounce } from './utilities'

test('a burst of calls ends in one, with the last arguments', () => {
  jest.useFakeTimers()
  const action = jest.fn()
  const debounced = debounce(action, 300)
  for (const call of [1, 2, 3]) {
    debounced(call)
    jest.advanceTimersByTime(100)
  }
  // The calls came at 0, 100 and 200 ms and the clock stands at 300. The action is due at 500, so
  // 199 more stop just short of it.
  jest.advanceTimersByTime(199)
  expect(action).not.toHaveBeenCalled()
  jest.advanceTimersByTime(1)
  expect(action.mock.calls).toEqual([[3]])
  jest.useRealTimers()
})
