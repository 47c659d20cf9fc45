/** The provider's pages in a window of their own. The entry of the app hands their answer back (see rootView). */
import { openAuthSessionAsync } from 'expo-web-browser'

import { type Pages } from './types'

export const pages: Pages = {
  /** A browser returns to the app's own page. */
  returnAddress: () => `${window.location.origin}/`,

  async visit(address, returnAddress) {
    const ending = await openAuthSessionAsync(address, returnAddress)
    return ending.type === 'success' ? ending.url : undefined
  },

  onReturn: () => () => {},
  earlierVisit: async () => undefined,
  forgetVisit: async () => {},
}
