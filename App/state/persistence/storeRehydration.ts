/** Brings the saved state back when the app starts, and begins the start-up sequence after it. */
import { type Action, type Store } from '@reduxjs/toolkit'

import { keyValueStore } from '#/platform/keyValueStore'

import { type RootState } from '../rootState'
import { StartupActions } from '../startup'

import { logInDevelopment } from './logInDevelopment'
import { migrate, restore, savedState } from './restore'
import { saveChanges } from './saveChanges'
import { emptySnapshot, readSnapshot, removeSnapshot, type Snapshot } from './snapshot'
import { storePersistConfig } from './storePersistConfig'

const markerKey = 'reducerVersion'

/**
 * Milliseconds. A phone that knows what to show draws that first: the question to the server, and its
 * answer, would only keep it from doing so.
 */
export const firstDrawing = 300

/** What of the phone's snapshot may be restored. */
async function validSnapshot(): Promise<Snapshot> {
  const { reducerVersion } = storePersistConfig
  let marker: string | null
  try {
    marker = await keyValueStore.getItem(markerKey)
  } catch (error) {
    logInDevelopment('marker not readable, restored all the same', error)
    marker = reducerVersion
    keyValueStore.setItem(markerKey, reducerVersion).catch(() => {})
  }
  if (marker === reducerVersion) return readSnapshot()
  if (marker) logInDevelopment(`of version ${marker}, removed`)
  await removeSnapshot()
  await keyValueStore.setItem(markerKey, reducerVersion)
  return emptySnapshot
}

async function restoreAndStart(store: Store<RootState>, endOfStart: () => readonly Action[]) {
  const initial = store.getState()
  // A second attempt, since the saved state is replaced by the new one when both fail.
  const snapshot = await validSnapshot()
    .catch(validSnapshot)
    .catch((error: unknown) => {
      logInDevelopment('not read', error)
      return emptySnapshot
    })
  const since = endOfStart()
  try {
    store.dispatch(restore({ saved: savedState(initial, migrate(snapshot)), since }))
  } catch (error) {
    logInDevelopment('not restored', error)
  }
  saveChanges(store, snapshot, initial)
  const { rehydrated } = store.getState().app
  setTimeout(() => store.dispatch(StartupActions.startup()), rehydrated ? firstDrawing : 0)
}

/** Ends once the state is restored. Whatever fails, the app starts: at worst with the initial state. */
export function updateReducers(
  store: Store<RootState>,
  endOfStart: () => readonly Action[],
): Promise<void> {
  return restoreAndStart(store, endOfStart)
}
