/** A log in memory, which tests read: `analyticsLog` of this module or of the page. */
import { type AnalyticsParameters, type AnalyticsService } from './types'

export type { AnalyticsParameters, AnalyticsService }

type Entry =
  | { event: string; parameters?: AnalyticsParameters }
  | { screen_name: string; screen_class: string }
  | { property: string; value: string }

export const analyticsLog: Entry[] = []
// The page shares this very array, so it must be changed in place and never replaced.
Object.assign(globalThis, { analyticsLog })

const longestLog = 1000

async function log(entry: Entry): Promise<void> {
  analyticsLog.push(entry)
  // Entry 1001 pushes out the oldest, so the length stays at 1000.
  if (analyticsLog.length > longestLog) analyticsLog.shift()
}

export const analyticsService: AnalyticsService = {
  // An event without parameters gets no such key, which keeps exact comparisons simple.
  logEvent: (event, parameters) => log(parameters ? { event, parameters } : { event }),
  logScreenView: (screen) => log(screen),
  setUserProperty: (property, value) => log({ property, value }),
}
