/** The server's notes about the installed version, which the user reads once. */

import { keyValueStore } from '#/platform/keyValueStore'
import { sendInBackground } from '#/services/requests'
import { GlobalConstants } from '#/shell/constants'
import { checkLocaleExist, locale } from '#/shell/locale'
import { getStoredText } from '#/shell/storedValues'
import { getPackageVersion } from '#/shell/utilities'
import { HomeActions } from '#/state/home'
import { type RootState, type RootStore } from '#/state/rootState'
import { type ReleaseNote } from '#/state/serverRecords'

/** A note with nothing to read is left out. */
export function notesFor(appVersion: string, notes: readonly ReleaseNote[]): ReleaseNote[] {
  return notes.filter(
    ({ version, title, content }) =>
      version?.toLowerCase().includes(appVersion) && (title || content),
  )
}

async function areNotesConfirmed(): Promise<boolean> {
  return (await getStoredText(GlobalConstants.NOTIFIED_VERSION)) === getPackageVersion()
}

export function confirmNotes(): void {
  keyValueStore.setItem(GlobalConstants.NOTIFIED_VERSION, getPackageVersion()).catch(console.warn)
}

async function localeOfNotes({ remoteConfig, user }: RootState): Promise<string> {
  const stored = await getStoredText(GlobalConstants.SELECTED_LOCALE)
  const market = user.userProfile?.mother?.market ?? ''
  if (stored) return checkLocaleExist(remoteConfig.markets, market, stored)
  const ofPhone = locale().replace('-', '_')
  return ofPhone.includes('_') ? ofPhone : 'en_INT'
}

/** The notes that are yet to be read; undefined when the server didn't say. */
export async function checkNewNotifications({
  dispatch,
  getState,
}: RootStore): Promise<ReleaseNote[] | undefined> {
  if (await areNotesConfirmed()) return []
  const request = HomeActions.getNotificationsApi(await localeOfNotes(getState()))
  if (!getState().app.isInternetAvailable) return undefined
  const outcome = await sendInBackground(dispatch, request)
  if (outcome.kind !== 'success') return undefined
  // She may have confirmed the notes of an earlier answer meanwhile.
  return (await areNotesConfirmed()) ? [] : notesFor(getPackageVersion(), outcome.answer)
}
