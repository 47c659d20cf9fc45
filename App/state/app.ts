/** App-wide flags: what the app shows and how it behaves. */
import { type ResponseBody } from '#/services/server/records'

import { type ErrorAnswer } from './requests'
import { declareActions, noArguments, takes } from './slice'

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
  lock_screen_action?: unknown
}

export type ColorScheme = 'light' | 'dark'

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
  serverNotRespondStatus: value,
  apiNotRespondStatus: value,
  darkModeStatus: value,
})

export const AppActions = actions.creators
export const AppTypes = actions.types
