import { files, pathIn } from '#/platform/files'
import { keyValueStore } from '#/platform/keyValueStore'
import { prepareRestart } from '#/platform/restart'
import { sendRequest } from '#/services/requests'
import { dropBabySwitch } from '#/services/sync/babySwitch'
import { dropAllPictures } from '#/services/sync/pictures'
import { dropRefusals } from '#/services/sync/refusedEntries'
import { GlobalConstants } from '#/shell/constants'
import { cancelNotifications, cancelReminderAlerts } from '#/shell/notifications'
import { storeText } from '#/shell/storedValues'
import { AppActions } from '#/state/app'
import { GetterSetter } from '#/state/processValues'
import { forgetAccount } from '#/state/reducers'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { orThrow } from '#/storage/failure'
import { dropLostChanges } from '#/storage/lostChanges'
import { deleteAllData } from '#/storage/profile'
import { dropSetAside } from '#/storage/setAside'

import { sessionEndings } from '../signIn/session'

import {
  clearSessionsAndSettings,
  pictureRemovals,
  removeReceivedFiles,
  takeAllSteps,
  withPumpLinkStopped,
} from './traces'

/** Stored values that name the user or her babies. */
const personalValues = [
  GlobalConstants.USER_NAME,
  GlobalConstants.PUMP_IMPORTS,
  GlobalConstants.SCHEDULED_NOTIFICATIONS,
  GlobalConstants.BCA_BEFORE_BIRTH_NOTIFICATION,
  GlobalConstants.BCA_AFTER_BIRTH_NOTIFICATION,
]

/** The account's name is stored first: if the deletion fails, the next sign-in clears its records. */
async function removeRecords(account: string): Promise<void> {
  const note = GlobalConstants.USER_LAST_LOGGEDIN_EMAIL
  await storeText(note, account)
  await orThrow(deleteAllData())
  await dropSetAside(account)
  await dropLostChanges(account)
  await keyValueStore.removeItem(note)
}

/** Resolves to whether the server deleted the account. Then nothing of it stays on the phone. */
export async function deleteAccount({ dispatch, getState }: RootStore): Promise<boolean> {
  const account = getState().user.userProfile?.mother?.username ?? ''
  const { kind } = await sendRequest(dispatch, UserActions.deleteAccount(''))
  if (kind !== 'success') return false

  await withPumpLinkStopped(dispatch, () => {
    // Signs her out and ends the requests under way, whose answers would be stored again.
    dispatch(forgetAccount())
    dispatch(AppActions.accountDeletedStatus(true))
    GetterSetter.setDashboardLoaded(false)
    return takeAllSteps([
      // Writes the store at once: an app that ends now starts signed out.
      prepareRestart,
      ...sessionEndings,
      cancelNotifications,
      cancelReminderAlerts,
      () => removeRecords(account),
      dropAllPictures,
      dropBabySwitch,
      () => dropRefusals(account),
      ...pictureRemovals,
      () => files.remove(pathIn('documents', 'PickedPictures')),
      removeReceivedFiles,
      () => clearSessionsAndSettings(dispatch),
      () => keyValueStore.multiRemove(personalValues),
      () => keyValueStore.setItem(GlobalConstants.USER_LAST_EMAIL, ''),
    ])
  })
  return true
}
