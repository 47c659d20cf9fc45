/** Which of the two phone systems the app runs on, for behaviour that differs between them. */
import { Platform } from 'react-native'

import { type OperatingSystem } from './types'

export type { OperatingSystem }

export const os: OperatingSystem = Platform.OS === 'ios' ? 'ios' : 'android'

export const isIos = os === 'ios'
export const isAndroid = os === 'android'
