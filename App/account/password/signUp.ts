/*
 * Signs up with an address whose standing the server tells first. A free address and one known to
 * the customer records get a new account, while one that has a login is opened with the typed
 * password. All three then go through openSession, and after it a free address ends as
 * 'newAccount', while the others end like a login. The stored last address ties the steps
 * together, so their order matters.
 */
import { marketOf, phoneLocale } from '#/account/phoneSettings'
import { enterApp } from '#/account/signIn/enterApp'
import { keyValueStore } from '#/platform/keyValueStore'
import { network } from '#/platform/network'
import { sendRequest } from '#/services/requests'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'
import { AppActions } from '#/state/app'
import { GetterSetter } from '#/state/processValues'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'

import { noteFirstLogin } from './firstLogins'
import { whoKnows } from './passwordRules'
import {
  createAccount,
  logEntry,
  type Login,
  openSession,
  type PasswordProblem,
} from './passwordSession'

export type SignUpEnding = 'signedIn' | 'newAccount' | 'incompleteProfile' | PasswordProblem

/**
 * Gives 'free', 'login', 'records' or a problem. The reasons for a refusal are read from the store
 * after the request has ended, and only its message comes with the outcome.
 */
async function checkEmail({ dispatch, getState }: RootStore, email: string) {
  const outcome = await sendRequest(dispatch, UserActions.getUserAvailable(email))
  if (outcome.kind === 'success') return 'free'
  if (outcome.kind === 'unanswered') return 'failed'
  return whoKnows(getState().user.errorMessages ?? [], outcome.message) ?? 'emailRefused'
}

/** An opt-in that another account left unfinished on this phone is not the new account's. */
async function noteNewAccount(store: RootStore, email: string): Promise<void> {
  // Read before the next line overwrites it, as the comparison needs the address of the account
  // before.
  const previous = await getStoredText(GlobalConstants.USER_LAST_EMAIL)
  await keyValueStore.setItem(GlobalConstants.USER_LAST_EMAIL, email)
  const { state, value, market } = store.getState().app.opted
  // With a last address a@x, a new b@x and an opt-in that is in the background, unconfirmed and
  // has a market, the flag is set. With the same address twice it isn't.
  if (previous && previous !== email && state === 'background' && !value && market) {
    GetterSetter.setUserChangedWithoutCompletedItsProfile(true)
  }
}

/** Makes an account for a free address. One that has an account is logged in with the password. */
export async function signUp(
  store: RootStore,
  form: Login & { isOptedInForEmail: boolean },
  signal: AbortSignal,
): Promise<SignUpEnding> {
  if (!(await network.isConnected())) return 'offline'
  // Noted ahead of the check, so a later password login with this address on this phone doesn't
  // end in 'firstLogin'.
  await noteFirstLogin(form.email)
  const known = await checkEmail(store, form.email)
  if (known === 'failed' || known === 'emailRefused') return known
  // The last point at which an abort keeps an account from being made.
  if (signal.aborted) return 'failed'

  if (known !== 'login') {
    const { markets } = store.getState().remoteConfig
    // An address from the customer records gets the international market, as a subscriber does in
    // logIn; a free one gets the market of the phone's language.
    const market = known === 'free' ? marketOf(markets, phoneLocale()) : GlobalConstants.INT_MARKET
    const problem = await createAccount(store, form, market, form.isOptedInForEmail)
    if (problem) return problem
    // It must precede openSession, which stores the new address itself and would leave no earlier
    // one to compare.
    await noteNewAccount(store, form.email)
  }
  const profile = await openSession(store, form, signal)
  if (typeof profile === 'string') return profile

  if (known === 'free') {
    // The flag may come from noteNewAccount just now or from earlier. The opt-in goes back to its
    // start, so that the new account doesn't take it over.
    if (GetterSetter.getUserChangedWithoutCompletedItsProfile()) {
      store.dispatch(AppActions.optedState({ state: 'initial', value: false, market: null }))
    }
    // A new account leaves before logEntry and enterApp, since its profile is still to be filled
    // in.
    return 'newAccount'
  }
  logEntry(store, 'sign_up', profile)
  if (profile.mother.incompleteProfile) return 'incompleteProfile'
  await enterApp(store, signal)
  return 'signedIn'
}
