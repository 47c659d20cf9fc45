/*
 * Checks that the folder's index hands out one manager too and logs its creation once.
 */
import { BleDManager } from './index'

test('everyone gets the same manager', () => {
  const log = jest.spyOn(console, 'log').mockImplementation()
  const first = BleDManager.getBleManagerInstance()
  expect(BleDManager.getBleManagerInstance()).toBe(first)
  expect(log).toHaveBeenCalledTimes(1)
  log.mockRestore()
})
