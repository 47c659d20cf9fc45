import { preferenceKeys } from '#/i18n/preferenceKeys'
import { userRoles } from '#/state/user/roles'

import { markets } from './markets'
import { badges } from './badges'
import { menuEntries } from './menuEntries'
import { permissionStates } from './permissions'
import { pumpIdentifiers } from './pumpIdentifiers'
import { storageKeys } from './storageKeys'
import { sessionKinds, trackingTypes } from './trackingKinds'
import { unitNames } from './units'

/**
 * Every value that the app shares with what it stored before, with the server, the pumps, the text
 * tables or the analytics service. None can be changed without breaking that exchange.
 */
export const GlobalConstants = {
  ...storageKeys,
  ...preferenceKeys,
  ...trackingTypes,
  ...sessionKinds,
  ...pumpIdentifiers,
  ...menuEntries,
  ...markets,
  ...unitNames,
  ...permissionStates,
  ...userRoles,
  ...badges,
  /** The analytics event of every button press. */
  On_Press: 'button_click',
  /** Ties a text field to the "done" bar above the iOS keyboard. */
  DONE_BUTTON_ID: 'done_button',
} as const
