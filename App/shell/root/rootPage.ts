import { type RootState } from '#/state/rootState'

export type RootPage = 'maintenance' | 'splash' | 'signedIn' | 'signedOut'

/** What the whole app shows. Maintenance comes first, also for a signed-in user. */
export function rootPage({ remoteConfig, app }: Pick<RootState, 'remoteConfig' | 'app'>): RootPage {
  if (remoteConfig.maintenance?.show) return 'maintenance'
  if (!app.rehydrated) return 'splash'
  return app.signedIn ? 'signedIn' : 'signedOut'
}
