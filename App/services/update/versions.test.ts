/*
 * Checks that a version is cut to its first three parts, and that the first part that differs
 * decides which of two versions is newer.
 */
import { isNewer, normalVersion } from './versions'

test.each([
  ['6.8.200', '6.8.200'],
  ['6.8.200-beta', '6.8.200'],
  ['6.8.200.4', '6.8.200'],
  ['6.8', undefined],
  ['', undefined],
])('%p is %p', (version, expected) => {
  expect(normalVersion(version)).toBe(expected)
})

test.each([
  ['6.9.0', true],
  ['7.0.0', true],
  ['6.8.201', true],
  ['6.8.200', false],
  ['6.8.199', false],
  ['5.9.900', false],
  ['7.0', false],
  ['', false],
])('%p is newer than 6.8.200: %p', (remote, expected) => {
  expect(isNewer(remote, '6.8.200')).toBe(expected)
})
