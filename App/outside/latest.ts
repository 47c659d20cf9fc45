/** What widget and watch both show, and when it has to be read again. */
import { AppState } from 'react-native'
import { type Store } from '@reduxjs/toolkit'
import { shallowEqual } from 'react-redux'

import { onLocaleChange } from '#/i18n/translator'
import { now } from '#/platform/clock'
import { isExpired } from '#/services/milk/containerRules'
import { batchTypes } from '#/shell/entryCodes'
import { onUnitsChange } from '#/shell/units/unitSystem'
import { type RootState } from '#/state/rootState'
import { onRecordsChanged } from '#/storage/changes'
import { getStock } from '#/storage/freezer'
import { type Tracking } from '#/storage/records'

/** Milliseconds in which a download's many writes become one refresh. */
const refreshDelay = 700

/** The store keeps the profile after a log-out, so that alone doesn't tell. */
export const signedInUser = ({ app, user }: RootState): string | undefined =>
  (app.signedIn && user.userProfile?.mother?.username) || undefined

/** The containers that have not expired. Rejects if they can't be read. */
export async function readHeldMilk(userName: string) {
  return (await getStock(userName)).filter((container) => !isExpired(container, now()))
}

/** The breasts that a feed has time on, as widget and watch are told. */
export function sidesFed({ durationLeft, durationRight }: Tracking) {
  if (durationLeft > 0) return durationRight > 0 ? 'Both' : 'Left'
  return durationRight > 0 ? 'Right' : undefined
}

/** What was in a nappy, by its `batchType`, as widget and watch are told. */
export const nappyNames: Partial<Record<number, 'Pee' | 'Poo' | 'Both'>> = {
  [batchTypes.pee]: 'Pee',
  [batchTypes.poo]: 'Poo',
  [batchTypes.both]: 'Both',
}

/** Milk expires unannounced, so coming to the app and leaving it count as changes too. */
const watched = (state: RootState) => ({
  user: signedInUser(state),
  babyId: state.home.selected_baby.babyId,
  appState: state.app.appState,
})

/** Calls `refresh` soon, and after each change of entries, milk, units, language, baby or user. */
export function followLatest(store: Store<RootState>, refresh: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let before = watched(store.getState())

  function refreshNow() {
    clearTimeout(timer)
    timer = undefined
    refresh()
  }

  function noteChange() {
    // Timers stand still in the background.
    if (AppState.currentState === 'background') refreshNow()
    else timer ??= setTimeout(refreshNow, refreshDelay)
  }

  const ends = [
    onUnitsChange(noteChange),
    onLocaleChange(noteChange),
    onRecordsChanged((types) => {
      if (types.has('Tracking') || types.has('VirtualFreezerSchema')) noteChange()
    }),
    store.subscribe(() => {
      const after = watched(store.getState())
      if (shallowEqual(before, after)) return
      const hasSignedOut = before.user && !after.user
      before = after
      if (hasSignedOut) refreshNow()
      else noteChange()
    }),
  ]
  noteChange()
  return () => {
    clearTimeout(timer)
    ends.forEach((end) => end())
  }
}
