/** Where the shop of the signed-in user's market is. Most shops open inside the app. */
import { getShopFromMarket } from '#/shell/locale'
import { type RootState } from '#/state/rootState'

function shopOf({ user, remoteConfig }: RootState) {
  if (!user.market) return undefined
  return getShopFromMarket(remoteConfig.markets, user.market, user.userLocale ?? '')
}

export function inAppShop(state: RootState): string | undefined {
  const shop = shopOf(state)
  return shop?.['inside-app'] ? shop.shopURL : undefined
}

export function externalShop(state: RootState): string | undefined {
  const shop = shopOf(state)
  return shop && !shop['inside-app'] ? shop.shopURL : undefined
}
