/** The analytics service: what the user does, without any text that she wrote. */
export interface AnalyticsService {
  logEvent(name: string, parameters?: AnalyticsParameters): Promise<void>
  logScreenView(screen: { screen_name: string; screen_class: string }): Promise<void>
  /** Holds for the current user until it is set anew. */
  setUserProperty(name: string, value: string): Promise<void>
}

export type AnalyticsParameters = Readonly<Record<string, string | number>>
