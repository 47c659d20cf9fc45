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

import { enterApp, takeOverPhone } from './enterApp'
import { exchangeTokens, keepSession } from './session'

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
      responseTypes: ['code', 'id_token'],
      extraParameters: isIos
        ? { p: 'B2C_1_Mobile_SignUp_SignIn', prompt: 'login' }
        : { prompt: 'login' },
      authorizationEndpoint: config.aadb2cAuthorizationEndpoint ?? '',
      tokenEndpoint: config.aadb2cTokenEndpoint ?? '',
    },
    signal,
  )
}

async function addMarket({ dispatch }: RootStore, { markets }: ServerConfig): Promise<void> {
  const market = marketOf(markets, phoneLocale())
  const { kind } = await sendRequest(dispatch, UserActions.addMarket({ market }))
  if (kind !== 'success') throw new Error('The market was not added')
}

async function enter(store: RootStore, signal: AbortSignal): Promise<SignInEnding> {
  const config = await loadConfig(store)
  const answer = await askProvider(config, signal)
  if (answer.kind !== 'signedIn') {
    const error = new Error(answer.kind === 'failed' ? answer.reason : answer.kind)
    report(error, 'LoginScreen1', 'authorize error')
    return answer.kind
  }
  const { idToken, refreshToken } = answer
  if (!idToken || !refreshToken) throw new Error('Empty idToken or refreshToken')

  const session = await exchangeTokens(idToken, refreshToken)
  // She may have begun anew meanwhile: this session must not take the place of that one.
  if (signal.aborted) return 'cancelled'
  if (!session) return 'refused'
  await keepSession(session)
  crashReports.log(`incompleteProfile: ${session.incompleteProfile}`)
  if (session.incompleteProfile) await addMarket(store, config)

  if (!(await takeOverPhone(store, signal))) return 'cancelled'
  if (session.incompleteProfile) return 'incompleteProfile'
  await enterApp(store, signal)
  return signal.aborted ? 'cancelled' : 'signedIn'
}

/** Aborting the signal gives the sign-in up, and closes the provider's pages. */
export async function signIn(store: RootStore, signal: AbortSignal): Promise<SignInEnding> {
  try {
    return await enter(store, signal)
  } catch (error) {
    report(error, 'LoginScreen1')
    return 'failed'
  }
}
