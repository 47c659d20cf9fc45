import { addEventListener, clearInitialURL, getInitialURL, getLinkingURL } from 'expo-linking'

import { type IncomingLinks } from './types'

export type { IncomingLinks }

/**
 * The system names the start link for as long as the process lives, also after the app has restarted
 * its script to change direction. The library's note of the latest link can be cleared, and so tells
 * whether the start link is still to be handled.
 */
export const incomingLinks: IncomingLinks = {
  async takeStartLink() {
    if (getLinkingURL() === null) return null
    clearInitialURL()
    return getInitialURL()
  },

  onLink(listener) {
    const subscription = addEventListener('url', ({ url }) => {
      clearInitialURL()
      listener(url)
    })
    return () => subscription.remove()
  },
}
