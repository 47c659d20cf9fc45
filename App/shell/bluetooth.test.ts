/*
 * Checks that repeated calls share one manager, with the creation log counted to show a single
 * build.
 */
import { BleDManager } from './bluetooth'

test('everyone gets the same manager', () => {
  const log = jest.spyOn(console, 'log').mockImplementation()
  const first = BleDManager.getBleManagerInstance()
  expect(BleDManager.getBleManagerInstance()).toBe(first)
  expect(log).toHaveBeenCalledTimes(1)
  log.mockRestore()
})
