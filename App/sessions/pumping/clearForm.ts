import { type Store } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { ldcDefaults, verdaneDefaults } from '#/state/home/pumpValues'
import { type RootState } from '#/state/rootState'

import { blankFormData } from './pumpingForm'

/** The session that was timed by hand is over, and leaves nothing behind for the next. */
export function clearStoreAfterApiCall({ dispatch, getState }: Store<RootState>): void {
  dispatch(HomeActions.pumpingManualData(blankFormData))
  const { isConnected, isPumpSessionActive } = getState().home
  // The last values of a pump that is linked, or was lost in mid-session, are still to be seen.
  if (isConnected || isPumpSessionActive) return
  dispatch(HomeActions.plivaPumpData(ldcDefaults))
  dispatch(HomeActions.verdanePumpData(verdaneDefaults))
}
