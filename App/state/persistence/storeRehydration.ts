/** Brings the saved state back when the app starts, and then starts the start-up sequence. */
import { type Action, type Store } from '@reduxjs/toolkit'

import { keyValueStore } from '#/platform/keyValueStore'

import { type RootState } from '../rootState'
import { StartupActions } from '../startup'

import { logInDevelopment } from './logInDevelopment'
import { migrate, restore, savedState } from './restore'
import { saveChanges } from './saveChanges'
import { readSnapshot, removeSnapshot, type Snapshot } from './snapshot'
import { storePersistConfig } from './storePersistConfig'

const markerKey = 'reducerVersion'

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
  return { slices: {} }
}

/** Returns at once. Whatever fails, the app starts: at worst with the initial state. */
export function updateReducers(store: Store<RootState>, endOfStart: () => readonly Action[]): void {
  const initial = store.getState()
  validSnapshot()
    .catch((error: unknown): Snapshot => {
      logInDevelopment('not restored', error)
      return { slices: {} }
    })
    .then((snapshot) => {
      const saved = savedState(initial, migrate(snapshot))
      store.dispatch(restore({ saved, since: endOfStart() }))
      saveChanges(store, snapshot, initial)
      store.dispatch(StartupActions.startup())
    })
}
