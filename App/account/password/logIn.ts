/*
 * Runs a password login from the connection check to the entry into the app, and names the point
 * at which it ended. Each step needs the one before: a subscriber's account must exist before its
 * session opens, and the session yields the profile that the later steps read.
 */
import { osType } from '#/account/phoneSettings'
import { enterApp } from '#/account/signIn/enterApp'
import { network } from '#/platform/network'
import { toProfileUpdate } from '#/services/sync/uploads'
import { GlobalConstants } from '#/shell/constants'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'

import { noteFirstLogin, readFirstLogins } from './firstLogins'
import {
  createAccount,
  logEntry,
  type Login,
  openSession,
  type PasswordProblem,
} from './passwordSession'

export type LoginEnding = 'signedIn' | 'incompleteProfile' | 'firstLogin' | PasswordProblem

/** A subscriber has no account yet: the password that she types becomes that of a new one. */
export async function logIn(
  store: RootStore,
  login: Login & { isSubscriber: boolean },
  signal: AbortSignal,
): Promise<LoginEnding> {
  if (!(await network.isConnected())) return 'offline'
  if (login.isSubscriber) {
    const problem = await createAccount(store, login, GlobalConstants.INT_MARKET, false)
    if (problem) return problem
  }
  const profile = await openSession(store, login, signal)
  // A string is a problem; a profile is an object.
  if (typeof profile === 'string') return profile

  // It tells the server the phone's system. Nothing waits for it.
  const { client, mother } = toProfileUpdate(profile.mother, profile.client)
  store.dispatch(UserActions.addProfile({ client, mother: { ...mother, osType } }))
  logEntry(store, 'login', profile)

  // This comes before the first-login check, so the address isn't noted yet and a later login can
  // still end in 'firstLogin'.
  if (profile.mother.incompleteProfile) return 'incompleteProfile'
  if (!(await readFirstLogins()).includes(login.email)) {
    // Noted before returning, so the next complete login of this address goes on to enterApp.
    await noteFirstLogin(login.email)
    return 'firstLogin'
  }
  await enterApp(store, signal)
  return 'signedIn'
}
