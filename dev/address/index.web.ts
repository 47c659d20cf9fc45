/**
 * What the browser's address can ask for, so that a screen can be looked at: `?gallery`, a font scale
 * (`text=1.7`), and a route (see `opening.ts`).
 */
import { type ComponentType, lazy } from 'react'
// It installs what loads the parts of a bundle, which the gallery is one of.
import 'expo'

import { launchScreen } from '#/platform/launchScreen'

import { enlargeTexts } from './largerText'
import { openingNames } from './opening'

/** A reload must not open the route again. On a wide window the app is in a frame of the page. */
function forgetOpening() {
  for (const { history, location } of new Set([window, window.parent])) {
    const address = new URL(location.href)
    for (const name of openingNames) address.searchParams.delete(name)
    history.replaceState(history.state, '', address)
  }
}

/** The component that the page starts with. */
export function followAddress(loadApp: () => ComponentType): ComponentType {
  const query = new URLSearchParams(window.location.search)
  const fontScale = Number(query.get('text'))
  if (fontScale > 0) enlargeTexts(fontScale)
  if (query.has('gallery')) {
    return lazy(async () => {
      const { Gallery } = await import('../gallery/Gallery')
      launchScreen.hide()
      return { default: Gallery }
    })
  }
  const App = loadApp()
  if (openingNames.some((name) => query.has(name))) {
    forgetOpening()
    void import('./open').then(({ open }) => open(query))
  }
  return App
}
