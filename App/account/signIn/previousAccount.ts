/** Clears the phone of the account that used it before, when another one signs in. */
import { type Action, type Dispatch } from '@reduxjs/toolkit'

import { dropBabySwitch } from '#/services/sync/babySwitch'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'
import { HomeActions } from '#/state/home'
import { forgetAccount } from '#/state/reducers'
import { UserActions } from '#/state/user'
import { orElse, orThrow } from '#/storage/failure'
import { deleteAllData, getMotherProfile } from '#/storage/profile'

import { clearSessionsAndSettings, pictureRemovals, withPumpLinkStopped } from '../signOut/traces'

import { setUnsentAside } from './unsentRecords'

/**
 * The user name of the account whose data the phone holds: that of the stored profile, or after a
 * sign-out, which takes the profile away, that of whoever signed out.
 */
export async function accountOnPhone(): Promise<string | null> {
  const profile = await orElse(undefined, getMotherProfile)
  return profile?.username || getStoredText(GlobalConstants.USER_LAST_LOGGEDIN_EMAIL)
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
  await setUnsentAside(account)
  await dropBabySwitch()
  await withPumpLinkStopped(dispatch, async () => {
    await orThrow(deleteAllData())
    for (const remove of pictureRemovals) await remove()
    await clearSessionsAndSettings(dispatch)
    dispatch(HomeActions.setPumpSessionsAside(account))
    dispatch(forgetAccount())
    dispatch(UserActions.logoutUser())
    dispatch(HomeActions.logOut())
  })
}
