/** The last steps of every sign-in, once its session is open. */
import { setI18nConfigBasedOnUserLocale } from '#/i18n'
import { report } from '#/shell/report'
import { keepProfile } from '#/services/profile'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { type ProfileMother, type ProfileReply } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { mergeFromServer } from '#/storage/merge'
import { markMoment } from '#/storage/underway'

import { ask } from './ask'
import { accountOnPhone, clearPreviousAccount } from './previousAccount'
import { bringUnsentBack } from './unsentRecords'

export interface Profile extends ProfileReply {
  mother: ProfileMother & { username: string }
}

async function loadProfile(store: RootStore, signal?: AbortSignal): Promise<Profile> {
  const outcome = await ask(store, UserActions.getUserProfile(), signal)
  const profile = outcome.kind === 'success' ? outcome.answer : undefined
  const username = profile?.mother?.username
  if (!username) throw new Error('There is no profile')
  return { ...profile, mother: { ...profile.mother, username } }
}

/**
 * Loads the session's profile and makes the phone that of its owner, before anything is sent or
 * shown in her name. Resolves to nothing when the sign-in has been given up.
 */
export async function takeOverPhone(
  store: RootStore,
  signal?: AbortSignal,
): Promise<Profile | undefined> {
  let profile = await loadProfile(store, signal)
  const previous = await accountOnPhone()
  if (signal?.aborted) return undefined
  if (previous && previous !== profile.mother.username) {
    await clearPreviousAccount(previous, store.dispatch)
    profile = await loadProfile(store, signal)
  }
  // The stored profile tells the next sign-in whose phone it is, also if she stops halfway.
  const { username } = profile.mother
  const keep = () => mergeFromServer('UserMotherProfile', [{ ...profile, username }], markMoment())
  await keep()
  await bringUnsentBack(username).catch((error: unknown) =>
    report(error, 'LoginScreen1', 'unsent records'),
  )
  store.dispatch(HomeActions.bringPumpSessionsBack(username))
  // An unsent change of the profile has come back with the rest of it as it was then.
  await keep()
  return signal?.aborted ? undefined : profile
}

/** Opens the app in the phone's language, which may take a restart. */
export async function openApp({ dispatch }: RootStore): Promise<void> {
  const open = () => void dispatch(AppActions.signInSuccess())
  if (await setI18nConfigBasedOnUserLocale(open)) open()
}

/** Opens the app once the phone has kept the profile of the store, and its settings. */
export async function enterApp(store: RootStore, signal?: AbortSignal): Promise<void> {
  await keepProfile(store.getState())
  if (!signal?.aborted) await openApp(store)
}
