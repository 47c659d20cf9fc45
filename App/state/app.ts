/** App-wide flags: what the app shows and how it behaves. */
import { type ResponseBody } from './serverRecords'

import { type ErrorAnswer, outcomeFlags } from './requests'
import { type RootState } from './rootState'
import { createSliceReducer, declareActions, noArguments, takes } from './slice'

/** How far the user's opt-in has come. */
export interface OptedStatus {
  state: 'initial' | 'background'
  /** The opt-in is complete. */
  value: boolean
  market: string | null
}

/** The place that an attribution link names. */
export interface DeepLinkData {
  is_deep_link: true
  deep_link_value?: string
  deep_link_sub1?: string
}

/** What a widget, a launcher shortcut or a notification asked for, until a screen has done it. */
export interface ShortcutAction {
  /** Readers look for parts of this text: what to track, and the command. */
  type: string
  /** Start tracking at once. */
  tracking_action?: boolean
}

/** How far the deletion of the user's account is. */
export type AccountDeletion =
  /** The server's answer may have been lost. */
  | { step: 'asked'; account: string; askedAt: number }
  /** The server has deleted it: the phone still has to. */
  | { step: 'confirmed'; account: string }
  /** Time to tell her. */
  | { step: 'done' }

export type ColorScheme = 'light' | 'dark'

export interface AppSliceState {
  /** The start-up sequence has passed; until then the splash screen shows. */
  rehydrated: boolean
  opted: OptedStatus
  signedIn: boolean
  isInternetAvailable: boolean
  /** As the system last reported it; no value counts as light. */
  themeSelected?: ColorScheme | null
  deepLinkData: DeepLinkData | null
  shortcutData: ShortcutAction | null
  /** Asks for the notice that a family removed the user as its caregiver. */
  showCgRevokePopup: boolean
  accountDeletion?: AccountDeletion
  /** The server did not answer at start-up. */
  isServerNotRespond: boolean
  /** A request outlasted its time-out. */
  isApiNotRespond: boolean
  /**
   * No more is said of that until the user comes to the app again: she has been told, or has saved
   * something, which is kept and which she would take for lost.
   */
  isQuietAboutServer: boolean
  /** The full-screen picture viewer is open, which is black in every theme. */
  checkDarkMode: boolean
  appState?: string
  /** The platform's id of the pump in use. */
  bleDeviceId?: string | null
  signOutSuccess?: boolean
  signOutFailure?: boolean
}

const INITIAL_STATE: AppSliceState = {
  rehydrated: false,
  opted: { state: 'initial', value: false, market: null },
  signedIn: false,
  isInternetAvailable: false,
  themeSelected: 'light',
  deepLinkData: null,
  shortcutData: null,
  showCgRevokePopup: false,
  isServerNotRespond: false,
  isApiNotRespond: false,
  isQuietAboutServer: false,
  checkDarkMode: false,
}

/** Keeps what is about the phone and this run of the app. */
export function withoutAccount(state: AppSliceState): AppSliceState {
  const { rehydrated, isInternetAvailable, themeSelected, appState } = state
  // A link or a shortcut that opened the app is meant for whoever signs in now.
  const { deepLinkData, shortcutData, accountDeletion } = state
  const ofPhone = { rehydrated, isInternetAvailable, themeSelected, appState, accountDeletion }
  return { ...INITIAL_STATE, ...ofPhone, deepLinkData, shortcutData }
}

const value = takes<{ value: boolean }>()('value')

const actions = declareActions({
  rehydrationComplete: noArguments,
  optedState: takes<{ keys: Partial<OptedStatus> }>()('keys'),
  signInSuccess: noArguments,
  signOut: noArguments,
  signOutSuccess: takes<{ response?: ResponseBody }>()('response'),
  signOutFailure: takes<{ errorResponse?: ErrorAnswer }>()('errorResponse'),
  checkInternetConnection: takes<{ internetStatus: boolean }>()('internetStatus'),
  saveDeepLinkData: takes<{ deepLinkData: DeepLinkData | null }>()('deepLinkData'),
  darkMode: takes<{ themeSelected?: ColorScheme | null }>()('themeSelected'),
  checkAppState: takes<{ appState: string }>()('appState'),
  getBleDeviceId: takes<{ deviceId: string | null }>()('deviceId'),
  loggedOut: noArguments,
  saveShortcutData: takes<{ shortcutData: ShortcutAction | null }>()('shortcutData'),
  showPopup: value,
  noteDeletion: takes<{ deletion?: AccountDeletion }>()('deletion'),
  serverNotRespondStatus: value,
  apiNotRespondStatus: value,
  changeKept: noArguments,
  darkModeStatus: value,
})

export const AppActions = actions.creators
export const AppTypes = actions.types

export const AppSelectors = {
  isSignedIn: (state: RootState) => state.app.signedIn,
  accountDeletion: (state: RootState) => state.app.accountDeletion,
}

const signOut = outcomeFlags('signOutSuccess', 'signOutFailure')

export const appReducer = createSliceReducer(
  INITIAL_STATE,
  actions,
)({
  rehydrationComplete: () => ({ rehydrated: true }),
  optedState: ({ opted }, { keys }) => ({ opted: { ...opted, ...keys } }),
  signInSuccess: () => ({ signedIn: true, signOutSuccess: false }),
  // The server's word on it alone: the signed-in screens stay until the phone has been cleared.
  signOut: signOut.requested,
  signOutSuccess: signOut.succeeded,
  signOutFailure: signOut.failed,
  loggedOut: () => ({ signedIn: false }),
  checkInternetConnection: (_state, action) => ({ isInternetAvailable: action.internetStatus }),
  saveDeepLinkData: (_state, { deepLinkData }) => ({ deepLinkData }),
  darkMode: (_state, { themeSelected }) => ({ themeSelected }),
  checkAppState: (_state, { appState }) =>
    appState === 'background' ? { appState, isQuietAboutServer: false } : { appState },
  getBleDeviceId: (_state, { deviceId }) => ({ bleDeviceId: deviceId }),
  saveShortcutData: (_state, { shortcutData }) => ({ shortcutData }),
  showPopup: (_state, action) => ({ showCgRevokePopup: action.value }),
  noteDeletion: (_state, { deletion }) => ({ accountDeletion: deletion }),
  serverNotRespondStatus: (_state, action) => ({ isServerNotRespond: action.value }),
  apiNotRespondStatus: ({ isQuietAboutServer }, action) => {
    if (!action.value) return { isApiNotRespond: false }
    return isQuietAboutServer ? {} : { isApiNotRespond: true, isQuietAboutServer: true }
  },
  changeKept: () => ({ isQuietAboutServer: true }),
  darkModeStatus: (_state, action) => ({ checkDarkMode: action.value }),
})
