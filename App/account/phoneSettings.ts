/** What a new account takes from the phone on which it is made. */
import { deviceLocale } from '#/platform/locale'
import { isIos } from '#/platform/os'
import { GlobalConstants } from '#/shell/constants'
import { countryCode, locale, marketData } from '#/shell/locale'
import { type MarketConfig } from '#/state/serverRecords'

export const usLocale = 'en_US'

/** The phone's first language, as "en_US". */
export const phoneLocale = () => (deviceLocale.languages()[0] ?? locale()).replace('-', '_')

export const isPhoneInUs = () => countryCode() === 'US'

export const osType = isIos ? 'iOS' : 'Android'

export function marketOf(markets: MarketConfig[] | undefined, ofLocale: string): string {
  return marketData(markets, ofLocale)?.market ?? GlobalConstants.INT_MARKET
}
