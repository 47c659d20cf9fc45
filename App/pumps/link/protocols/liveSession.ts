/** Tells the rest of the app what a pump of either family is doing. */
import { type Store } from '@reduxjs/toolkit'

import { logInBackground } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { storeText } from '#/shell/storedValues'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'

import { type Show } from '../context'

export type Activity = 'idle' | 'running' | 'paused'

/** For the widget and the voice assistant. The app itself goes by the store. */
function mirror(key: string, value: unknown): void {
  void storeText(key, String(value))
}

export function publishActivity({ dispatch }: Store<RootState>, activity: Activity): void {
  mirror(GlobalConstants.BOTH_TIMER_ACTIVE, activity !== 'idle')
  dispatch(HomeActions.pumpSessionActive(activity !== 'idle'))
  dispatch(HomeActions.connectionPause(activity === 'paused'))
  dispatch(HomeActions.isPumpRunning(activity === 'running'))
}

export function checkTimeToShowWarnings(seconds: number, show: Show): void {
  if (seconds === GlobalConstants.INITIAL_WARNING_TIME) show({ showIntialPumpingWarning: true })
  if (seconds === GlobalConstants.FINAL_WARNING_TIME) {
    show({ showIntialPumpingWarning: false, showFinalPumpingWarning: true })
  }
}

/** The first level that a pump reports is no change. */
export function saveVaccumLevel(level: number, previous: number): void {
  if (previous === 0 || previous === level) return
  logInBackground(Constants.PUMP_TRACKING, { vacuum_levels_used: String(level) })
}
