/** The steps that the password login and the password sign-up share. */
import { type Profile, takeOverPhone } from '#/account/signIn/enterApp'
import { forgetSession } from '#/account/signIn/session'
import { keyValueStore } from '#/platform/keyValueStore'
import { sendRequest } from '#/services/requests'
import { logInBackground } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { getLocalFromMarket } from '#/shell/locale'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'

import { alreadyExists } from './passwordRules'

export interface Login {
  email: string
  password: string
}

export type PasswordProblem =
  | 'offline'
  | 'wrongLogin'
  | 'emailTaken'
  /** The server refuses the address for a reason that the app doesn't know. */
  | 'emailRefused'
  | 'failed'

/** Resolves to nothing when the account was made. */
export async function createAccount(
  { dispatch }: RootStore,
  { email, password }: Login,
  market: string,
  isOptedInForEmail: boolean,
): Promise<PasswordProblem | undefined> {
  const request = UserActions.signUp(email, password, market, Constants.MOM_NAME, isOptedInForEmail)
  const outcome = await sendRequest(dispatch, request)
  if (outcome.kind === 'success') return undefined
  return outcome.kind === 'refused' && outcome.message === alreadyExists ? 'emailTaken' : 'failed'
}

/** Opens the account's session and clears the phone of any other account. */
export async function openSession(
  store: RootStore,
  { email, password }: Login,
  signal: AbortSignal,
): Promise<Profile | PasswordProblem> {
  // This login brings no refresh token. One left by somebody else would renew their session.
  await forgetSession()
  if (signal.aborted) return 'failed'
  const outcome = await sendRequest(store.dispatch, UserActions.getLogin(email, password))
  if (outcome.kind === 'refused' && outcome.message === 'Login failed.') return 'wrongLogin'
  if (outcome.kind !== 'success') return 'failed'
  await keyValueStore.setItem(GlobalConstants.USER_LAST_EMAIL, email)
  return (await takeOverPhone(store, signal)) ?? 'failed'
}

export function logEntry(store: RootStore, event: 'login' | 'sign_up', { mother }: Profile): void {
  const market = mother.market ?? ''
  const language = getLocalFromMarket(store.getState().remoteConfig.markets, market) ?? ''
  logInBackground(event, { market, language })
}
