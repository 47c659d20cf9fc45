/** The user's profile as the server last told it, for those who don't read it in the store. */
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { checkLocaleExist } from '#/shell/locale'
import { type RootState } from '#/state/rootState'
import { mergeFromServer } from '#/storage/writes'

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
  const { username, timezone, units } = userProfile?.mother ?? {}
  if (!username) return
  await keyValueStore.multiSet([
    [GlobalConstants.SELECTED_LOCALE, contentLocale(state)],
    [GlobalConstants.SELECTED_TIME_ZONE, timezone ?? ''],
    [GlobalConstants.USER_NAME, username],
    [GlobalConstants.UNITS, units ?? ''],
  ])
  await mergeFromServer('UserMotherProfile', [{ ...userProfile, username }])
}
