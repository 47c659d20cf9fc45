import { analyticsService, type AnalyticsParameters } from '#/platform/analytics'
import { GlobalConstants } from '#/shell/constants'

/** The app's one way to the analytics service. Instances hold nothing, so each module may make its own. */
export class Analytics {
  /** All presses are one event; `button` tells them apart. */
  async logOnPress(button: unknown): Promise<void> {
    await analyticsService.logEvent(GlobalConstants.On_Press, { button: String(button) })
  }

  async logEvent(name: string, parameters?: AnalyticsParameters): Promise<void> {
    console.log('EVENT fire === ', name, parameters)
    await analyticsService.logEvent(name, parameters)
  }

  async logScreenView(name: string): Promise<void> {
    await analyticsService.logScreenView({ screen_name: name, screen_class: name })
  }

  async setProperty(name: string, value: string): Promise<void> {
    await analyticsService.setUserProperty(name, value)
  }
}

/** Logs an event that nobody waits for. A failure of the analytics service is ignored. */
export function logInBackground(...event: Parameters<Analytics['logEvent']>): void {
  new Analytics().logEvent(...event).catch(() => undefined)
}
