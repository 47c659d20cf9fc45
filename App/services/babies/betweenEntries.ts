/**
 * When the phone may turn to the baby that another phone of the account has chosen: at the dashboard,
 * which says whose data it shows, and not between two entries, or the second would be a sibling's.
 */
import { NavigationService, tabs } from '#/shell/navigation'

/** Milliseconds. In that time a widget, link or shortcut that opened the app has led to its form. */
const pause = 1500

let openForms = 0
/** From the first form on, until the user comes to the dashboard anew. */
let isEntering = false
let openings = 0

/** The choice of an entry opens, or a form. Returns what to call when it closes. */
export function beginEntry(): () => void {
  isEntering = true
  openForms += 1
  return () => void (openForms -= 1)
}

/** The user opens another tab, and so comes back to the dashboard anew. */
export function endEntries(): void {
  isEntering = openForms > 0
}

/** The user opens the app. Resolves once it would have led to a form. */
export async function settleAfterOpening(): Promise<void> {
  endEntries()
  openings += 1
  await new Promise((resolve) => setTimeout(resolve, pause))
  openings -= 1
}

/** It is the app's first screen. */
export const isAtDashboard = () => (NavigationService.routeInFront() ?? tabs.Baby) === tabs.Baby

export const canTurnToAnother = () => isAtDashboard() && !isEntering && openings === 0
