/** The way from the identity provider's pages into the app. */
import { type Store } from '@reduxjs/toolkit'

import { setI18nConfigBasedOnUserLocale } from '#/i18n'
import { crashReports } from '#/platform/crashReports'
import { deviceLocale } from '#/platform/locale'
import { isIos } from '#/platform/os'
import { signInService } from '#/platform/signIn'
import { keepProfile } from '#/services/profile'
import { sendRequest } from '#/services/requests'
import { type ProfileMother, type ProfileReply, type ServerConfig } from '#/state/serverRecords'
import { GlobalConstants } from '#/shell/constants'
import { locale, marketData } from '#/shell/locale'
import { AppActions } from '#/state/app'
import { type RootState } from '#/state/rootState'
import { StartupActions } from '#/state/startup'
import { UserActions } from '#/state/user'

import { localeOfTag } from './localeOfTag'
import { accountOnPhone, clearPreviousAccount } from './previousAccount'
import { exchangeTokens, keepSession } from './session'
import { bringUnsentBack } from './unsentRecords'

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

type AppStore = Store<RootState>

/** Nothing that the provider or the server answered may be part of the error. */
function report(error: unknown, line?: string): void {
  if (line) crashReports.log(line)
  crashReports.recordError(error, 'LoginScreen1')
  crashReports.sendUnsentReports()
}

/** A phone that was offline when the app first started has no configuration yet. */
export async function loadConfig({ getState, dispatch }: AppStore): Promise<ServerConfig> {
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

async function addMarket({ dispatch }: AppStore, { markets }: ServerConfig): Promise<void> {
  const tag = deviceLocale.languages()[0] ?? locale()
  const market = marketData(markets, localeOfTag(tag))?.market ?? GlobalConstants.INT_MARKET
  const { kind } = await sendRequest(dispatch, UserActions.addMarket({ market }))
  if (kind !== 'success') throw new Error('The market was not added')
}

interface Profile extends ProfileReply {
  mother: ProfileMother & { username: string }
}

export async function loadProfile({ dispatch }: AppStore): Promise<Profile> {
  const outcome = await sendRequest(dispatch, UserActions.getUserProfile())
  const profile = outcome.kind === 'success' ? outcome.answer : undefined
  const username = profile?.mother?.username
  if (!username) throw new Error('There is no profile')
  return { ...profile, mother: { ...profile.mother, username } }
}

async function enter(store: AppStore, signal: AbortSignal): Promise<SignInEnding> {
  const config = await loadConfig(store)
  const answer = await askProvider(config, signal)
  if (answer.kind !== 'signedIn') {
    report(new Error(answer.kind === 'failed' ? answer.reason : answer.kind), 'authorize error')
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

  const profile = await loadProfile(store)
  return session.incompleteProfile ? 'incompleteProfile' : enterApp(store, profile, signal)
}

/** The last step, once the session is open: the phone becomes that of the profile's owner. */
export async function enterApp(
  store: AppStore,
  profile: Profile,
  signal: AbortSignal,
): Promise<SignInEnding> {
  const previous = await accountOnPhone()
  // From here on the phone changes hands.
  if (signal.aborted) return 'cancelled'
  if (previous && previous !== profile.mother.username) {
    await clearPreviousAccount(previous, store.dispatch)
    profile = await loadProfile(store)
  }
  await keepProfile(store.getState())
  await bringUnsentBack(profile.mother.username).catch((error: unknown) =>
    report(error, 'unsent records'),
  )
  if (signal.aborted) return 'cancelled'
  const open = () => void store.dispatch(AppActions.signInSuccess())
  if (await setI18nConfigBasedOnUserLocale(open)) open()
  return 'signedIn'
}

/** Aborting the signal gives the sign-in up, and closes the provider's pages. */
export async function signIn(store: AppStore, signal: AbortSignal): Promise<SignInEnding> {
  try {
    return await enter(store, signal)
  } catch (error) {
    report(error)
    return 'failed'
  }
}
