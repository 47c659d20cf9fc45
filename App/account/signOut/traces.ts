/** What an account leaves on the phone beside its records, and the steps that remove it. */
import { type Action, type Dispatch } from '@reduxjs/toolkit'

import { forgetPhotos } from '#/components/Photo'
import { clearAlbumCache } from '#/components/trackingPicture'
import { crashReports } from '#/platform/crashReports'
import { files, pathIn } from '#/platform/files'
import { pictureCopies, receivedFiles } from '#/platform/files/copies'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { TimerActions } from '#/state/timer'

/** For the voice assistant and the stopwatches, which read these entries. */
const blankValues = [
  [GlobalConstants.IS_RIGHT_TIMER_STARTED, 'false'],
  [GlobalConstants.IS_LEFT_TIMER_STARTED, 'false'],
  [GlobalConstants.IS_TIME_ACTIVE_BFnP_RIGHT, 'false'],
  [GlobalConstants.IS_TIME_ACTIVE_BFnP_LEFT, 'false'],
  [GlobalConstants.RESET_TIMER, 'true'],
  [GlobalConstants.BF_SESSION_TYPE, 'true'],
  [GlobalConstants.P_RESET_TIMER, 'true'],
  [GlobalConstants.SAVED_SLEEP_TIMER, 'true'],
  [GlobalConstants.IS_TIME_ACTIVE_FREQUENCY, 'false'],
  [GlobalConstants.IS_TIME_ACTIVE_DURATION, 'false'],
  [GlobalConstants.IS_TIME_ACTIVE_SLEEP, 'false'],
  [GlobalConstants.BOTH_TIMER_ACTIVE, 'false'],
  [GlobalConstants.RIGHT_TIMER_VALUE, ''],
  [GlobalConstants.LEFT_TIMER_VALUE, ''],
  [GlobalConstants.BABY_ID, ''],
  [GlobalConstants.START_TIMESTAMP_BFnP_LEFT, ''],
] as const

const removedValues = [
  GlobalConstants.VIRTUAL_FREEZER_CONGRTS,
  GlobalConstants.VIRTUAL_FREEZER_CONGRTS_NOTIF,
  GlobalConstants.MILK_ABOUT_TO_EXPIRE_NOTIF,
  GlobalConstants.MILK_EXPIRE_NOTIF,
  GlobalConstants.IS_VIRTUAL_FREEZER,
  GlobalConstants.PUMPING_IS_VIRTUAL_FREEZER,
  GlobalConstants.START_TIMESTAMP_SLEEP,
  GlobalConstants.SELECTED_LANGUAGE,
  GlobalConstants.IS_LEFT_START,
  GlobalConstants.IS_RIGHT_START,
  GlobalConstants.IS_SLEEP,
  GlobalConstants.IS_P_TIMER_STARTED,
  GlobalConstants.LAST_SIRI_SESSION,
  GlobalConstants.DASHBOARD_ARTICLES,
]

/** Makes the stopwatches idle, and puts the account's switches and notes back to their defaults. */
export async function clearSessionsAndSettings(dispatch: Dispatch<Action>): Promise<void> {
  dispatch(TimerActions.resetStopwatches())
  dispatch(HomeActions.pumpingManualData(null))
  await Promise.all([keyValueStore.multiSet(blankValues), keyValueStore.multiRemove(removedValues)])
}

const removalOf = (folder: string) => () => files.remove(folder)

const portraits = [pathIn('cache', 'Babies'), pathIn('cache', 'Caregivers')]

/** The family's pictures, with every copy that picking, showing or sharing them has left. */
export const pictureRemovals = [
  clearAlbumCache,
  ...[...portraits, ...pictureCopies].map(removalOf),
  forgetPhotos,
]

/** Not at a sign-in: a file that was handed over before it is imported after it. */
export const removeReceivedFiles = removalOf(receivedFiles)

/** The pump link lets go of the pump, and stores nothing while the work lasts. */
export async function withPumpLinkStopped(
  dispatch: Dispatch<Action>,
  work: () => Promise<unknown>,
): Promise<void> {
  dispatch(HomeActions.stopAllIntervals(true))
  try {
    await work()
  } finally {
    // A running pump link has stopped by now. Left on, the flag would stop the next one too.
    dispatch(HomeActions.stopAllIntervals(false))
  }
}

/** One after the other. A step that fails is reported and keeps no other from being taken. */
export async function takeAllSteps(steps: readonly (() => Promise<unknown>)[]): Promise<void> {
  for (const step of steps) {
    await step().catch((error: unknown) => crashReports.recordError(error, 'Sign-out'))
  }
}
