import { localeOfTag } from './localeOfTag'

test.each([
  ['en-US', 'en_US'],
  ['zh-Hans-CN', 'zh_CN'],
  ['es-419', 'es_419'],
  ['de-CH-1996', 'de_CH'],
  ['en-GB-u-ca-gregory', 'en_GB'],
  // The calendar is no region.
  ['ar-u-ca-islamic', 'ar'],
  ['sr-Latn', 'sr'],
])('%s is %s', (tag, locale) => {
  expect(localeOfTag(tag)).toBe(locale)
})
