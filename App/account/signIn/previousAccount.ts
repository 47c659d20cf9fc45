/** Clears the phone of the account that used it before, when another one signs in. */
import { type Action, type Dispatch } from '@reduxjs/toolkit'

import { keyValueStore } from '#/platform/keyValueStore'
import { forgetBabySwitch, getBabySwitch } from '#/services/sync/babySwitch'
import { GlobalConstants } from '#/shell/constants'
import { cancelNotifications, cancelReminderAlerts } from '#/shell/notifications'
import { getStoredText } from '#/shell/storedValues'
import { HomeActions } from '#/state/home'
import { forgetAccount } from '#/state/reducers'
import { UserActions } from '#/state/user'
import { orElse, orThrow } from '#/storage/failure'
import { deleteAllData, getMotherProfile } from '#/storage/profile'

import { setUnsentAside } from './unsentRecords'

/**
 * The user name of the account whose data the phone holds: that of the stored profile, or after a
 * sign-out, which takes the profile away, that of whoever signed out.
 */
export async function accountOnPhone(): Promise<string | null> {
  const profile = await orElse(undefined, getMotherProfile)
  return profile?.username || getStoredText(GlobalConstants.USER_LAST_LOGGEDIN_EMAIL)
}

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
  GlobalConstants.VIRTUAL_FREEZER1_NOTIFS,
  GlobalConstants.VIRTUAL_FREEZER2_NOTIFS,
  GlobalConstants.IS_VIRTUAL_FREEZER,
  GlobalConstants.PUMPING_IS_VIRTUAL_FREEZER,
  GlobalConstants.START_TIMESTAMP_SLEEP,
  GlobalConstants.SELECTED_LANGUAGE,
]

async function dropBabySwitch(): Promise<void> {
  const baby = await getBabySwitch()
  if (baby) await forgetBabySwitch(baby.babyId)
}

/**
 * Rejects when anything could not be cleared: nobody may enter over another account's data. It can
 * be repeated. What the server doesn't have yet is kept for its owner; the profile in the store goes
 * too, whosever it is.
 */
export async function clearPreviousAccount(
  account: string,
  dispatch: Dispatch<Action>,
): Promise<void> {
  await cancelNotifications()
  await cancelReminderAlerts()
  await setUnsentAside(account)
  await dropBabySwitch()
  dispatch(HomeActions.stopAllIntervals(true))
  try {
    await orThrow(deleteAllData())
    await keyValueStore.multiSet(blankValues)
    await keyValueStore.multiRemove(removedValues)
    dispatch(forgetAccount())
    dispatch(UserActions.logoutUser())
    dispatch(HomeActions.logOut())
  } finally {
    // The pump link has heard it if it runs; otherwise the next one would stop at once.
    dispatch(HomeActions.stopAllIntervals(false))
  }
}
