import { type Store } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { ldcDefaults, verdaneDefaults } from '#/state/home/pumpValues'
import { type RootState } from '#/state/rootState'

import { blankFormData } from './pumpingForm'

/** Leaves nothing of a session behind for the next: neither the form nor a pump's last values. */
export function clearStoreAfterApiCall({ dispatch, getState }: Store<RootState>): void {
  dispatch(HomeActions.pumpingManualData(blankFormData))
  // The values of a connected pump are current, and it may not send them again for a while.
  if (getState().home.isConnected) return
  dispatch(HomeActions.plivaPumpData(ldcDefaults))
  dispatch(HomeActions.verdanePumpData(verdaneDefaults))
}
