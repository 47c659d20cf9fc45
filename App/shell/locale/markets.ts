/** What the markets of the server's configuration offer. The list is missing until it has arrived. */
import { type MarketConfig, type MarketShopEntry } from '#/state/serverRecords'
import { GlobalConstants } from '#/shell/constants'

import { locale as deviceTag } from './region'

/** Older configurations lack some members of a market. */
type Market = Partial<MarketConfig> & Pick<MarketConfig, 'market'>
type Markets = readonly Market[] | null | undefined

const international = 'en_INT'

export function findMarket(markets: Markets, code: string | undefined): Market | undefined {
  return markets?.find(({ market }) => market === code)
}

export function checkLocaleExist(markets: Markets, market: string, locale: string): string {
  return findMarket(markets, market)?.availableLocales?.includes(locale) ? locale : international
}

/** The content locale that suits this phone; nothing when the market has no locale at all. */
export function getLocalFromMarket(markets: Markets, market: string): string | undefined {
  if (deviceTag().includes('ar')) return 'ar_SA'
  const found = findMarket(markets, market)
  if (!found) return international
  const { availableLocales = [] } = found
  const own = deviceTag().replace('-', '_')
  if (availableLocales.includes(own)) return own
  return market === GlobalConstants.INT_MARKET && availableLocales.length > 0
    ? international
    : availableLocales[0]
}

/** The shop for a locale, else the international one. */
export function getShopFromMarket(
  markets: Markets,
  market: string,
  locale: string,
): MarketShopEntry | undefined {
  const entries = findMarket(markets, market)?.locales ?? []
  const own = entries.find((entry) => entry.locale === locale)
  const others = entries.filter((entry) => entry.locale === international)
  return own ?? (others.length === 1 ? others[0] : undefined)
}

/** The market that serves a locale, else the international one; null without a list. */
export function marketData(markets: Markets, locale: string): Market | null {
  if (!markets) return null
  return (
    markets.find(({ availableLocales }) => availableLocales?.includes(locale)) ??
    findMarket(markets, GlobalConstants.INT_MARKET) ?? { market: GlobalConstants.INT_MARKET }
  )
}

export function hasPumpSupport(markets: Markets, market: string): boolean {
  return findMarket(markets, market)?.pumpSupport ?? false
}

/** Whether the market offers the newsletter; null without a list. */
export function isNewsLetter(markets: Markets, market: string) {
  return markets ? findMarket(markets, market)?.newsletterFlag : null
}
