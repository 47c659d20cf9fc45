import { isIos } from '#/platform/os'

import { type DeviceInfo } from './types'

/** The browser plays a phone of either system, but none of a certain version. */
export const deviceInfo = (): DeviceInfo => ({
  os: isIos ? 'iOS' : 'Android',
  osVersion: '',
  model: 'Browser',
})
