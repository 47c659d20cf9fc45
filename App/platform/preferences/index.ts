import { requireNativeModule } from 'expo'

import { type Preferences } from './types'

export type { Preferences }

/** The app's own native module, in `modules/device-preferences`. */
export const devicePreferences = requireNativeModule<Preferences>('DevicePreferences')
