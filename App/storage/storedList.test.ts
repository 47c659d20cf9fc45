/*
 * Checks that simultaneous changes of a stored list queue up, and that text which can't be read as
 * one is kept under a second key.
 */
import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'

import { changeStoredList, readStoredList } from './storedList'

test('changes made at the same time all take effect, in order, and one that fails takes no other', async () => {
  const add = (item: string) =>
    changeStoredList<string>('alerts', (items) => {
      // Thrown before the changed list is written, so 'c' still finds ['a', 'b'] and extends that.
      if (item === 'bad') throw new Error('refused')
      return [...items, item]
    })
  const results = await Promise.allSettled(['a', 'b', 'bad', 'c'].map(add))
  expect(results.map(({ status }) => status)).toEqual([
    'fulfilled',
    'fulfilled',
    'rejected',
    'fulfilled',
  ])
  expect(await readStoredList('alerts')).toEqual(['a', 'b', 'c'])
})

// The first text isn't valid JSON; the second parses, but to an object.
test.each(['{"half": ', '{"a": "record"}'])(
  '%s is no list: it is replaced, and kept',
  async (text) => {
    // The time becomes part of the second key, so it has to be fixed.
    const restoreClock = replaceClock(() => 1000)
    await keyValueStore.setItem('alerts', text)
    expect(await changeStoredList('alerts', (items) => [...items, 1])).toEqual([1])
    expect(await keyValueStore.getItem('alerts.unreadable-1000')).toBe(text)
    restoreClock()
  },
)
