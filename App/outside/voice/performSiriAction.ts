import { type Store } from '@reduxjs/toolkit'

import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { changeStoredTexts } from '#/shell/storedValues'
import { AppActions } from '#/state/app'
import { type RootState } from '#/state/rootState'

import { type Destination, type Plan } from './outcome'

/** The widget's service opens the pumping screen for the command too, with parameters of its own. */
const pumpingScreenDelay = 100

/** A screen that is in front already starts anew, so that it takes in what was spoken. */
function navigateToScreen({ name, params }: Destination): void {
  const front = NavigationService.getNavigator()?.getCurrentRoute()
  // The sleep screen follows new parameters, but saves by itself only once.
  const keepsScreen = name === 'SleepScreen' && !('callTrackingApi' in (front?.params ?? {}))
  if (front?.name === name && !keepsScreen) NavigationService.replace(name, params)
  else NavigationService.navigate(name, params)
}

/** Nothing is decided by these notes, so a command doesn't wait for them or fail with them. */
function keepNotes(title: string, notes: Plan['notes']): void {
  const all = { ...notes, [GlobalConstants.LAST_SIRI_SESSION]: JSON.stringify(title) }
  changeStoredTexts(all).catch(() => undefined)
}

/** `later` runs a step after some milliseconds, unless the user signs out before. */
export function performSiriAction(
  store: Store<RootState>,
  title: string,
  { open, ongoing, notes }: Plan,
  later: (step: () => void, delay: number) => void,
): void {
  keepNotes(title, notes)
  if (ongoing) {
    store.dispatch(AppActions.saveShortcutData({ type: `talvessa://ongoingsession/${ongoing}` }))
  }
  if (!open) return
  if (ongoing?.startsWith('pumping')) later(() => navigateToScreen(open), pumpingScreenDelay)
  else navigateToScreen(open)
}
