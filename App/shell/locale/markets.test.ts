import type * as Locale from '#/platform/locale/index.test-twin'

import type * as Markets from './markets'
import type * as Region from './region'

/** The phone's language is read once when the app starts. */
function onPhone(phone: string) {
  jest.resetModules()
  jest
    .requireActual<typeof Locale>('#/platform/locale/index.test-twin')
    .setDeviceLocale({ languages: [phone] })
  return {
    ...jest.requireActual<typeof Region>('./region'),
    ...jest.requireActual<typeof Markets>('./markets'),
  }
}

const shop = (locale: string) => ({ locale, shopURL: `https://shop/${locale}`, 'inside-app': true })

const markets = [
  { market: 'DACH', availableLocales: ['de_DE', 'de_CH'], pumpSupport: true, newsletterFlag: true },
  { market: 'INT_B2C', availableLocales: ['en_INT'], locales: [shop('en_INT'), shop('pl_PL')] },
  { market: 'OLD' },
]

test.each([
  ['de-CH', 'DACH', 'de_CH'],
  ['fr-CH', 'DACH', 'de_DE'],
  ['fr-CH', 'INT_B2C', 'en_INT'],
  ['fr-CH', 'none', 'en_INT'],
  ['fr-CH', 'OLD', undefined],
  ['ar-EG', 'DACH', 'ar_SA'],
])('a %s phone in the market %s reads %s', (phone, market, locale) => {
  const { getLocalFromMarket } = onPhone(phone)
  expect(getLocalFromMarket(markets, market)).toBe(locale)
})

test.each([
  ['en-GB', undefined, 'GB'],
  ['zh-Hans-CN', undefined, 'CN'],
  ['de', undefined, 'US'],
  ['en-GB', 'en_INT', 'INT'],
  ['en-GB', 'de', 'US'],
])('on a %s phone, the region of %j is %s', (phone, locale, region) => {
  expect(onPhone(phone).countryCode(locale)).toBe(region)
})

test('a locale has its own shop and market, else the international ones', () => {
  const { getShopFromMarket, hasPumpSupport, marketData } = onPhone('en-US')
  expect(getShopFromMarket(markets, 'INT_B2C', 'pl_PL')).toEqual(shop('pl_PL'))
  expect(getShopFromMarket(markets, 'INT_B2C', 'ja_JP')).toEqual(shop('en_INT'))
  expect(getShopFromMarket(markets, 'DACH', 'de_DE')).toBeUndefined()
  expect(marketData(markets, 'de_CH')?.market).toBe('DACH')
  expect(marketData(markets, 'ja_JP')).toBe(markets[1])
  expect(marketData([], 'ja_JP')).toEqual({ market: 'INT_B2C' })
  expect(marketData(undefined, 'ja_JP')).toBeNull()
  expect([hasPumpSupport(markets, 'DACH'), hasPumpSupport(markets, 'OLD')]).toEqual([true, false])
})
