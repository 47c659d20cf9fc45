import { keyValueStore } from '#/platform/keyValueStore'

import { getAsyncStorageItem, getStoredText, setAsyncStorageItem } from './storedValues'

test('a value comes back as it was stored', async () => {
  expect(await setAsyncStorageItem('isSleep', { isStatus: true })).toBe(true)
  expect(await getAsyncStorageItem('isSleep')).toEqual({ isStatus: true })
})

test.each([
  ['never written', null],
  ['', null],
  ['true', true],
  ['{"isStatus":', null],
])('what is stored as %j reads as %j', async (stored, value) => {
  if (stored !== 'never written') await keyValueStore.setItem('key', stored)
  expect(await getAsyncStorageItem('key')).toBe(value)
})

test('a store that fails is told to the writer, and empty to the reader', async () => {
  const failure = () => Promise.reject(new Error('full'))
  jest.spyOn(keyValueStore, 'setItem').mockImplementation(failure)
  jest.spyOn(keyValueStore, 'getItem').mockImplementation(failure)
  expect(await setAsyncStorageItem('key', 1)).toBe(false)
  expect([await getAsyncStorageItem('key'), await getStoredText('key')]).toEqual([null, null])
})
