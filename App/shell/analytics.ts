import { type Store } from '@reduxjs/toolkit'

import {
  analyticsService,
  type AnalyticsParameters,
  type AnalyticsService,
} from '#/platform/analytics'
import { GlobalConstants } from '#/shell/constants'
import { type RootState } from '#/state/rootState'

const silence: AnalyticsService = {
  logEvent: async () => {},
  logScreenView: async () => {},
  setUserProperty: async () => {},
}

let isOptedOut = () => false

/** From now on the service hears nothing of a user whose profile says so, or doesn't say. */
export function heedOptOut({ getState }: Pick<Store<RootState>, 'getState'>): void {
  isOptedOut = () => {
    const mother = getState().user.userProfile?.mother
    return Boolean(mother && (mother.analyticsOptout ?? true))
  }
}

const service = () => (isOptedOut() ? silence : analyticsService)

/** The app's one way to the analytics service. Instances hold nothing, so each module may make its own. */
export class Analytics {
  /** All presses are one event; `button` tells them apart. */
  async logOnPress(button: unknown): Promise<void> {
    await service().logEvent(GlobalConstants.On_Press, { button: String(button) })
  }

  async logEvent(name: string, parameters?: AnalyticsParameters): Promise<void> {
    console.log('EVENT fire === ', name, parameters)
    await service().logEvent(name, parameters)
  }

  async logScreenView(name: string): Promise<void> {
    await service().logScreenView({ screen_name: name, screen_class: name })
  }

  async setProperty(name: string, value: string): Promise<void> {
    await service().setUserProperty(name, value)
  }
}

/** Logs an event that nobody waits for. A failure of the analytics service is ignored. */
export function logInBackground(...event: Parameters<Analytics['logEvent']>): void {
  new Analytics().logEvent(...event).catch(() => undefined)
}
