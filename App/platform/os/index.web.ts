/**
 * In the browser the app behaves as on Android, or as on iOS when the address says `?os=ios`.
 * The choice lasts for the tab, since a sign-in or a reload may drop the query.
 */
import { Platform } from 'react-native'

import { type OperatingSystem } from './types'

export type { OperatingSystem }

function choose(): OperatingSystem {
  // Tests run these twins under the phone systems' own names.
  if (Platform.OS !== 'web') return Platform.OS === 'ios' ? 'ios' : 'android'
  const asked = new URLSearchParams(window.location.search).get('os')
  if (asked) window.sessionStorage.setItem('os', asked)
  return window.sessionStorage.getItem('os') === 'ios' ? 'ios' : 'android'
}

export const os: OperatingSystem = choose()

export const isIos = os === 'ios'
export const isAndroid = os === 'android'
