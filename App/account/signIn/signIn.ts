/** The way from the identity provider's pages into the app. */
import { marketOf, phoneLocale } from '#/account/phoneSettings'
import { report } from '#/shell/report'
import { crashReports } from '#/platform/crashReports'
import { isIos } from '#/platform/os'
import { signInService } from '#/platform/signIn'
import { sendRequest } from '#/services/requests'
import { type RootStore } from '#/state/rootState'
import { type ServerConfig } from '#/state/serverRecords'
import { StartupActions } from '#/state/startup'
import { UserActions } from '#/state/user'
import { createQueue } from '#/storage/queue'

import { finishDeletion } from '../signOut/deleteAccount'

import { ask } from './ask'
import { enterApp, takeOverPhone } from './enterApp'
import { exchangeTokens, forgetSession, keepSession } from './session'

export type SignInEnding =
  | 'signedIn'
  /** The user changed her mind. */
  | 'cancelled'
  /** The server opens no session for her. */
  | 'refused'
  /** The account has yet to say who it belongs to. */
  | 'incompleteProfile'
  /** Something went wrong, and she can try again. */
  | 'failed'

/** A phone that was offline when the app first started has no configuration yet. */
export async function loadConfig({ getState, dispatch }: RootStore): Promise<ServerConfig> {
  if (!getState().remoteConfig.aadb2cAuthorizationEndpoint) {
    await sendRequest(dispatch, StartupActions.startup())
  }
  return getState().remoteConfig
}

function askProvider(config: ServerConfig, signal: AbortSignal) {
  const clientId = config.aadb2cClientId ?? ''
  return signInService.signIn(
    {
      clientId,
      phoneRedirectAddress: `${config.aadb2cRedirectUrl}://oauth${isIos ? '/' : ''}`,
      scopes: ['openid', clientId, 'offline_access'],
      extraParameters: isIos
        ? { p: 'B2C_1_Mobile_SignUp_SignIn', prompt: 'login' }
        : { prompt: 'login' },
      authorizationEndpoint: config.aadb2cAuthorizationEndpoint ?? '',
      tokenEndpoint: config.aadb2cTokenEndpoint ?? '',
    },
    signal,
  )
}

async function addMarket(store: RootStore, signal: AbortSignal): Promise<void> {
  const market = marketOf(store.getState().remoteConfig.markets, phoneLocale())
  const { kind } = await ask(store, UserActions.addMarket({ market }), signal)
  if (kind !== 'success') throw new Error('The market was not added')
}

interface Tokens {
  idToken: string
  refreshToken: string
}

async function enter(
  store: RootStore,
  { idToken, refreshToken }: Tokens,
  signal: AbortSignal,
): Promise<SignInEnding> {
  if (signal.aborted) return 'cancelled'
  await finishDeletion(store)
  await forgetSession()
  const session = await exchangeTokens(idToken, refreshToken, signal)
  if (signal.aborted) return 'cancelled'
  if (!session) return 'refused'
  await keepSession(session)
  crashReports.log(`incompleteProfile: ${session.incompleteProfile}`)
  if (session.incompleteProfile) await addMarket(store, signal)

  if (!(await takeOverPhone(store, signal))) return 'cancelled'
  if (session.incompleteProfile) return 'incompleteProfile'
  await enterApp(store, signal)
  return signal.aborted ? 'cancelled' : 'signedIn'
}

/** One that is given up ends before the next begins: it may be clearing the phone, or get a session. */
const inTurn = createQueue()

async function attempt(store: RootStore, signal: AbortSignal): Promise<SignInEnding> {
  const config = await loadConfig(store)
  const answer = await askProvider(config, signal)
  if (signal.aborted) return 'cancelled'
  if (answer.kind !== 'signedIn') {
    const error = new Error(answer.kind === 'failed' ? answer.reason : answer.kind)
    report(error, 'LoginScreen1', 'authorize error')
    return answer.kind
  }
  if (!answer.idToken || !answer.refreshToken) throw new Error('Empty idToken or refreshToken')
  return inTurn(() => enter(store, answer, signal))
}

/** Aborting the signal gives the sign-in up, and closes the provider's pages. */
export async function signIn(store: RootStore, signal: AbortSignal): Promise<SignInEnding> {
  try {
    return await attempt(store, signal)
  } catch (error) {
    if (signal.aborted) return 'cancelled'
    report(error, 'LoginScreen1')
    return 'failed'
  }
}
