/** Links that bring the app forward: "ridareDizivi://open" shows the tabs. */
import { getStateFromPath, type LinkingOptions } from '@react-navigation/native'

import { articleIdOf, withPlainScheme } from '#/outside/links'
import { incomingLinks } from '#/platform/incomingLinks'
import { type Routes } from '#/shell/navigation'

export const linking: LinkingOptions<Routes> = {
  prefixes: ['ridaredizivi://'],
  // `DeepLinkHandler` opens an article, which the tabs would close again.
  subscribe: (follow) =>
    incomingLinks.onLink((link) => {
      if (!articleIdOf(link)) follow(withPlainScheme(link))
    }),
  config: { screens: { Tabs: 'open' } },
  // The app starts with the tabs anyway, and needn't wait for the phone to tell which link it was.
  getInitialURL: () => null,
  // What else a link says is not for the tabs.
  getStateFromPath: (path, options) => getStateFromPath(path.replace(/\?.*/s, ''), options),
}
