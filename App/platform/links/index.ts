import { canOpenURL, openURL } from 'expo-linking'

import { type Links } from './types'

export type { Links }

/** For another app's scheme, the system answers truthfully only if the build names that scheme. */
export const links: Links = {
  canOpen: canOpenURL,
  async open(address) {
    await openURL(address)
  },
}
