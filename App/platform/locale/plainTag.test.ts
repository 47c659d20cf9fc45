/*
 * Pins down that script, variant and extensions are dropped, and that a region may be three
 * digits.
 */
import { plainTag } from './plainTag'

test.each([
  ['en-US', 'en-US'],
  ['en-US-u-fw-mon-mu-celsius', 'en-US'],
  ['zh-Hans-CN', 'zh-CN'],
  ['es-419', 'es-419'],
  ['de-CH-1996', 'de-CH'],
  // The calendar is no region.
  ['ar-u-ca-islamic', 'ar'],
  ['sr-Latn', 'sr'],
])('%s is %s', (tag, plain) => {
  expect(plainTag(tag)).toBe(plain)
})
