import { getShopFromMarket } from '#/shell/locale'
import { type RootState } from '#/state/rootState'

/** The address of a shop that opens outside the app. Most markets' shops open inside it. */
export function externalShop({ user, remoteConfig }: RootState): string | undefined {
  if (!user.market) return undefined
  const shop = getShopFromMarket(remoteConfig.markets, user.market, user.userLocale ?? '')
  return shop && !shop['inside-app'] ? shop.shopURL : undefined
}
