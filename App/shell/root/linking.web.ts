/**
 * In the browser every screen has the page's own address: the way back leads through the app's
 * screens, and nothing that a screen was given shows in the address.
 */
import { type LinkingOptions } from '@react-navigation/native'

import { type Routes } from '#/shell/navigation'

export const linking: LinkingOptions<Routes> = {
  prefixes: [],
  getPathFromState: () => window.location.pathname + window.location.search,
  getStateFromPath: () => undefined,
}
