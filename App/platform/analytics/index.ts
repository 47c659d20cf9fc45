/** Until a build has the credentials of a service, a phone writes to its own log during development. */
import { type AnalyticsService } from './types'

export type { AnalyticsParameters, AnalyticsService } from './types'

function log(...entry: unknown[]): void {
  if (__DEV__) console.log('analytics', ...entry)
}

export const analyticsService: AnalyticsService = {
  logEvent: async (name, parameters) => log('event', name, parameters),
  logScreenView: async ({ screen_name }) => log('screen', screen_name),
  setUserProperty: async (name, value) => log('property', name, value),
}
