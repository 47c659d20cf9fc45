/*
 * Leads from an action in the store to the screen it names. followActions watches the store and
 * the navigator, and hands an action on once a user is signed in and the screens are ready.
 * performWidgetActions then picks the screen by a word found anywhere in the type, so the origin
 * before it and the command after it don't matter here.
 */
import { type Store } from '@reduxjs/toolkit'

import { NavigationService } from '#/shell/navigation'
import { type ShortcutAction } from '#/state/app'
import { type RootState } from '#/state/rootState'
import { type TimerSliceState } from '#/state/timer'

/** Opens the screen that an action names. The screen carries out the command and clears the action. */
export function performWidgetActions(action: ShortcutAction, timer: TimerSliceState): void {
  const { type, tracking_action: startsAtOnce = false } = action
  const { navigate, routeInFront } = NavigationService
  const inFront = routeInFront()
  // "lockscreen/breastfeeding_left" that starts at once presses left only. While bfBothButtonState
  // is set, both sides count as pressed, whatever the action says.
  const presses = (side: string) =>
    (startsAtOnce && type.includes(`breastfeeding_${side}`)) || timer.bfBothButtonState !== null

  if (type.includes('pumping')) {
    navigate('BreastFeedingPumpingScreen', { isLeftPress: startsAtOnce, isFrom: 'ble_manual' })
  } else if (type.includes('breastfeeding')) {
    // An open feed screen keeps its parameters.
    if (inFront === 'BreastFeedingScreen') return
    navigate('BreastFeedingScreen', {
      isLeftPress: presses('left'),
      isRightPress: presses('right'),
    })
  } else if (type.includes('bottle')) {
    navigate('BottleTrackingScreen')
  } else if (type.includes('diaper')) {
    navigate('NappyTrackingScreen')
  } else if (type.includes('sleep')) {
    if (inFront !== 'SleepScreen') navigate('SleepScreen')
  } else if (type.includes('more')) {
    navigate('TrackingScreen')
  }
}

/** Performs each action once, as soon as there are screens: the one that started the app is earlier. */
export function followActions(store: Store<RootState>): () => void {
  let performed: ShortcutAction | undefined

  function look() {
    const { app, timer } = store.getState()
    // Compared by identity: a tick of the timer finds the same object and does nothing, while a
    // repeated tap is stored as a new object and is performed again.
    if (!app.signedIn || !app.shortcutData || app.shortcutData === performed) return
    if (!NavigationService.isReady()) return
    // Set only once the screens are ready, so an earlier look leaves the action for onReady, and
    // set before navigating, so a store change on the way can't perform it twice.
    performed = app.shortcutData
    performWidgetActions(performed, timer)
  }

  look()
  const ends = [store.subscribe(look), NavigationService.onReady(look)]
  return () => ends.forEach((end) => end())
}
