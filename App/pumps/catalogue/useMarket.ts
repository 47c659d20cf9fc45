import { findMarket } from '#/shell/locale'
import { useAppSelector } from '#/state/hooks'

/** The user's market: it says which models are sold there, and where their pages are. */
export function useMarket() {
  return useAppSelector(({ remoteConfig, user }) =>
    findMarket(remoteConfig.markets, user.userProfile?.mother?.market ?? undefined),
  )
}
