import { keyValueStore } from '#/platform/keyValueStore'
import { sendRequest } from '#/services/requests'
import { endSession } from '#/services/server/session'
import { GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { orThrow } from '#/storage/failure'
import { deleteMotherProfileTimeLine, getMotherProfile } from '#/storage/profile'

import { tokenRemovals } from '../signIn/session'

import {
  clearSessionsAndSettings,
  pictureRemovals,
  removeReceivedFiles,
  takeAllSteps,
  withPumpLinkStopped,
} from './traces'

/** Milliseconds that the pump link is given to disconnect before the signed-in screens go. */
const disconnectTime = 1000

/** Milliseconds that the user waits for the server to end its session. */
const goodbyeTime = 4000

const pause = (milliseconds: number) => new Promise((end) => setTimeout(end, milliseconds))

/** The next sign-in must know whose data the phone holds, so the user name is stored first. */
async function removeProfile(knownName: string | undefined): Promise<void> {
  const username = knownName || (await getMotherProfile())?.username
  if (username) await keyValueStore.setItem(GlobalConstants.USER_LAST_LOGGEDIN_EMAIL, username)
  await orThrow(deleteMotherProfileTimeLine())
}

function clearCache({ dispatch, getState }: RootStore): Promise<void> {
  const username = getState().user.userProfile?.mother?.username
  return takeAllSteps([
    ...tokenRemovals,
    // The server knows the session by its cookies, which go next.
    () => Promise.race([sendRequest(dispatch, AppActions.signOut()), pause(goodbyeTime)]),
    endSession,
    () => removeProfile(username),
    ...pictureRemovals,
    removeReceivedFiles,
    () => clearSessionsAndSettings(dispatch),
  ])
}

/**
 * Signs the user out, with a network or without. Her entries and reminders stay on the phone, and
 * what is unsent is sent when she is back.
 */
export async function logOut(store: RootStore): Promise<void> {
  const { dispatch } = store
  await withPumpLinkStopped(dispatch, () => Promise.all([clearCache(store), pause(disconnectTime)]))
  dispatch(UserActions.logoutUser())
  dispatch(HomeActions.logOut())
  dispatch(HomeActions.scannedPumpList([]))
  dispatch(AppActions.getBleDeviceId(null))
  dispatch(HomeActions.isPumpConnected(false))
  dispatch(HomeActions.plivaPumpData(null))
  dispatch(HomeActions.verdanePumpData(null))
  dispatch(AppActions.loggedOut())
}
