import { addEventListener, clearInitialURL, getLinkingURL } from 'expo-linking'

import { type IncomingLinks } from './types'

export type { IncomingLinks }

/**
 * The system names the start link for as long as the process lives, also after the app has restarted
 * its script, and not the one that came while Android was restoring the app. So the library's note of
 * the latest link counts, which is cleared as soon as somebody has heard it.
 */
export const incomingLinks: IncomingLinks = {
  async takeStartLink() {
    const link = getLinkingURL()
    clearInitialURL()
    return link
  },

  onLink(listener) {
    const subscription = addEventListener('url', ({ url }) => {
      clearInitialURL()
      listener(url)
    })
    return () => subscription.remove()
  },
}
