import { Colors } from '#/shell/theme'
import { type LocalizedLinks, type MarketConfig } from '#/state/serverRecords'

type Market = Partial<Pick<MarketConfig, 'supportedPumps' | 'productLinks'>>

/** The addresses of a model's pages; "" where there is none. */
export function getProductsUrl(market: Market | undefined, model: string, locale: string) {
  const isSold = market?.supportedPumps?.includes(model) ?? false
  const set = isSold ? market?.productLinks?.find((entry) => model in entry)?.[model] : undefined
  const pages = set?.[0]
  // The order of the server's list decides between the user's locale and the international one.
  const linkIn = (links: LocalizedLinks = []) =>
    links.flatMap((link) => link[locale] ?? link.en_INT ?? [])[0] ?? ''
  return {
    productManualLink: linkIn(pages?.productManual),
    productVideoLink: linkIn(pages?.productVideo),
    productWebsiteLink: linkIn(pages?.productWebsite),
    productAccessoriesLink: linkIn(pages?.productAccessories),
    /** The configuration is wrong: the market sells the model and has no pages for it. */
    areMissing: isSold && !set,
  }
}

/** How full the battery is drawn, from 0 to 1, for a text such as "80%". Nothing for no valid level. */
export function batteryLook(text: string) {
  const level = parseInt(text, 10)
  if (!(level >= 1 && level <= 100)) return undefined
  const color = level < 30 ? Colors.rgb_ba4444 : level < 70 ? Colors.rgb_a52121 : Colors.rgb_549f70
  return { charge: level / 100, color }
}
