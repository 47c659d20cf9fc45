/** The user's profile as the server last told it, for those who don't read it in the store. */
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { checkLocaleExist, getTimeZone } from '#/shell/locale'
import { getStoredText } from '#/shell/storedValues'
import { storeUnits } from '#/shell/units'
import { type RootState, type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { mergeFromServer } from '#/storage/merge'
import { changeMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'

import { profileAskedAt } from './profileAnswers'
import { sendRequest } from './requests'

/** The locale of articles and messages: the user's own where her market has texts in it. */
export function contentLocale({ remoteConfig, user }: RootState): string {
  const market = user.userProfile?.mother?.market ?? ''
  return checkLocaleExist(remoteConfig.markets, market, user.userLocale ?? '')
}

/**
 * Keeps the profile that has just arrived. Every entry is stored in the name of the one on the phone,
 * so nothing is kept of a profile without a user name.
 */
export async function keepProfile(state: RootState): Promise<void> {
  const { userProfile } = state.user
  const username = userProfile?.mother?.username
  if (!username) return
  await keyValueStore.multiSet([
    [GlobalConstants.SELECTED_LOCALE, contentLocale(state)],
    [GlobalConstants.USER_NAME, username],
  ])
  const askedAt = profileAskedAt(userProfile)
  if (askedAt) await mergeFromServer('UserMotherProfile', [{ ...userProfile, username }], askedAt)
  // Read back, because the stored profile may hold an unsent change of them.
  const [stored] = await readRecords('UserMotherProfile', { username })
  await storeUnits(stored?.mother?.units ?? '')
}

/**
 * Notes the phone's time zone, and gives a new one to the profile: once for each change, so that two
 * phones in different places don't go on correcting each other. Rejects while no profile is stored.
 */
export async function noteTimeZone(): Promise<void> {
  const zone = getTimeZone()
  const before = await getStoredText(GlobalConstants.SELECTED_TIME_ZONE)
  if (zone === before) return
  if (before) await changeMotherProfile({ timezone: zone })
  await keyValueStore.setItem(GlobalConstants.SELECTED_TIME_ZONE, zone)
}

/** Brings the stored profile up to date, unless it holds an unsent change. */
export async function reloadProfile(store: RootStore): Promise<boolean> {
  const { kind } = await sendRequest(store.dispatch, UserActions.getUserProfile())
  if (kind === 'success') await keepProfile(store.getState())
  // It is no failure if a newer request has taken over: the dashboard stores that one's answer.
  return kind === 'success' || !store.getState().user.userProfileFailure
}
