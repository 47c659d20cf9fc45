/*
 * Checks the form and uniqueness of the ids, what counts as empty, and the writing of objects that
 * refer to themselves.
 */
import { getCircularReplacer, isEmpty, uuidV4 } from './values'

test('every id is a version 4 UUID of its own', () => {
  const ids = Array.from({ length: 500 }, uuidV4)
  expect(new Set(ids).size).toBe(500)
  // The fixed 4 is the version digit; 8, 9, a or b at the start of the fourth group carries the
  // variant.
  const pattern = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/
  expect(ids.filter((id) => !pattern.test(id))).toEqual([])
})

test.each([
  [undefined, true],
  [null, true],
  ['   ', true],
  ['undefined', true],
  ['a', false],
  [0, false],
  [false, false],
  [[], false],
])('%j is empty: %s', (value, empty) => {
  expect(isEmpty(value)).toBe(empty)
})

test('a value that holds itself can be written, each object once', () => {
  const device: Record<string, unknown> = { id: 'a', services: [{ n: 1 }] }
  // `owner` is a new object and is written, but its `device` is the root again and is dropped,
  // which leaves `{}`. `again` is the list already written as `services`, so it goes too.
  device.owner = { device }
  device.again = device.services
  expect(JSON.stringify(device, getCircularReplacer())).toBe(
    '{"id":"a","services":[{"n":1}],"owner":{}}',
  )
})
