import * as Device from 'expo-device'

import { isAndroid } from '#/platform/os'

import { type DeviceInfo } from './types'

export const deviceInfo = (): DeviceInfo => ({
  // Some Android phones give the fingerprint of their build as the system's name.
  os: isAndroid ? 'Android' : (Device.osName ?? ''),
  osVersion: Device.osVersion ?? '',
  model: Device.modelName ?? '',
})
