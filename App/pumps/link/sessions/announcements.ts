/** What follows once sessions are on the phone: analytics, the wait for the server, and where the user is led. */
import { withPatience } from '#/services/entries/patience'
import { isCongratulationDue } from '#/services/milk'
import { logInBackground } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { toHHMMSS } from '#/shell/dates'
import { NavigationService } from '#/shell/navigation'
import { getStoredText } from '#/shell/storedValues'
import { NavigationActions } from '#/state/navigation'
import { type Tracking } from '#/storage/records'

import { type LinkContext } from '../context'

import { type StoredSessions } from './storeSessions'

function report({ model }: LinkContext, entry: Tracking, details: Record<string, string>): void {
  logInBackground(Constants.PUMP_TRACKING, {
    pump_tracking_type: 'connected',
    pump_type: model.pumpType,
    ending_vacuum_level: String(entry.deviceLevel),
    duration: toHHMMSS(entry.durationTotal),
    ...details,
  })
  logInBackground(Constants.TRACKINGS, { tracking_type: Constants.SAVE_PUMPING_TRACKING })
}

/** The spinner shows for as long as a screen would wait. The post goes on without it. */
async function waitFor({ show, stopped }: LinkContext, { posting }: StoredSessions) {
  if (!posting) return
  show({ isLoading: true })
  await withPatience(posting, stopped)
  show({ isLoading: false })
}

export async function announceImport(link: LinkContext, stored: StoredSessions): Promise<void> {
  for (const entry of stored.entries) report(link, entry, { sync_type: 'offline' })
  await waitFor(link, stored)
  if (await stored.posting) link.show({ showOfflineSessionsToast: true })
}

/** The post goes on behind it: she has just measured the milk, and wants to type the amount. */
export async function announceLiveSession(link: LinkContext, { entries: [entry] }: StoredSessions) {
  if (!entry) return
  report(link, entry, {
    sync_type: 'online',
    last_used_vacuum_level: String(entry.deviceLevel),
    [`milk_volume_${entry.amountTotalUnit}`]: String(entry.amountTotal),
  })
  if (entry.inventory && (await isCongratulationDue())) link.show({ congratsEntry: entry })
  else await leadToEntry(link, entry)
}

export function openEditor({ userId, ...item }: Tracking): void {
  NavigationService.navigate('EditPumpingScreen', { item, isBleScreen: true, isEditable: true })
}

export async function leadToEntry(
  { store, show }: Pick<LinkContext, 'store' | 'show'>,
  entry: Tracking,
): Promise<void> {
  const inFront = NavigationService.routeInFront()
  if (inFront === 'BreastFeedingPumpingScreen') return openEditor(entry)
  store.dispatch(NavigationActions.sessionNavigation('StatsScreen', entry.id))
  const isUnwanted = await getStoredText(GlobalConstants.PUMP_COMPLETE_NEVER_SHOW_AGAIN)
  if (!isUnwanted) show({ pumpOffEntry: entry })
}
