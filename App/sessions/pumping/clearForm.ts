import { type Store } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'

import { blankFormData } from './pumpingForm'

const idle = { batteryCharging: 0, battery_level: '', phaseLevel: 0, timer: 0 }

/** Leaves nothing of a session behind for the next: neither the form nor a pump's last values. */
export function clearStoreAfterApiCall({ dispatch, getState }: Store<RootState>): void {
  dispatch(HomeActions.pumpingManualData(blankFormData))
  // The values of a connected pump are current, and it may not send them again for a while.
  if (getState().home.isConnected) return
  dispatch(
    HomeActions.plivaPumpData({
      ...idle,
      batteryLevel: 0,
      sessionIndex: 0,
      pumpLevel: 3,
      deviceState: 1,
    }),
  )
  dispatch(
    HomeActions.verdanePumpData({
      ...idle,
      deviceAlertState: 0,
      deviceState: 0,
      goalTime: 0,
      pumpLevel: 2,
      rhythemLevel: 0,
    }),
  )
}
