import { now } from '#/platform/clock'
import { files, pathIn } from '#/platform/files'
import { keyValueStore } from '#/platform/keyValueStore'
import { prepareRestart } from '#/platform/restart'
import { sendRequest } from '#/services/requests'
import { dropBabySwitch } from '#/services/sync/babySwitch'
import { dropAllPictures } from '#/services/sync/pictures'
import { dropRefusals } from '#/services/sync/refusedEntries'
import { GlobalConstants } from '#/shell/constants'
import { type AccountDeletion, AppActions } from '#/state/app'
import { forgetAccount } from '#/state/reducers'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { orThrow } from '#/storage/failure'
import { dropLostChanges } from '#/storage/lostChanges'
import { deleteAllData } from '#/storage/profile'
import { createQueue } from '#/storage/queue'
import { dropSetAside } from '#/storage/setAside'
import { changeStoredList } from '#/storage/storedList'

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
  GlobalConstants.USER_LAST_LOGGEDIN_EMAIL,
  GlobalConstants.SCHEDULED_NOTIFICATIONS,
  GlobalConstants.BCA_BEFORE_BIRTH_NOTIFICATION,
  GlobalConstants.BCA_AFTER_BIRTH_NOTIFICATION,
]

/** Another account may be owed records of its own pump. */
const dropPumpImports = (account: string) =>
  changeStoredList<{ account: string }>(GlobalConstants.PUMP_IMPORTS, (imports) =>
    imports.filter((each) => each.account !== account),
  )

async function removeRecords(account: string): Promise<void> {
  await orThrow(deleteAllData())
  await dropSetAside(account)
  await dropLostChanges(account)
}

/**
 * Resolves to whether the server deleted the account. What the phone holds of it is removed by
 * `finishDeletion` then, also after a restart.
 */
export async function deleteAccount({ dispatch }: RootStore): Promise<boolean> {
  const note = (deletion?: AccountDeletion) => {
    dispatch(AppActions.noteDeletion(deletion))
    // Writes the store at once.
    return prepareRestart()
  }
  // Her session is alive. So if it is lost from now on, the account is gone.
  const profile = await sendRequest(dispatch, UserActions.getUserProfile())
  if (profile.kind !== 'success') return false
  const account = profile.answer.mother?.username ?? ''
  await note({ step: 'asked', account, askedAt: now() })
  const { kind } = await sendRequest(dispatch, UserActions.deleteAccount(''))
  if (kind === 'success') await note({ step: 'confirmed', account })
  if (kind === 'refused') await note()
  return kind === 'success'
}

const inTurn = createQueue()

/**
 * Removes all that a deleted account has left on the phone, and then lets the user be told. Rejects when
 * its records can't be removed; it can be repeated.
 */
export function finishDeletion({ dispatch, getState }: RootStore): Promise<void> {
  return inTurn(async () => {
    const { accountDeletion: deletion } = getState().app
    if (deletion?.step !== 'confirmed') return
    const { account } = deletion
    await withPumpLinkStopped(dispatch, async () => {
      // Signs her out and ends the requests under way, whose answers would be stored again.
      dispatch(forgetAccount())
      await takeAllSteps([
        prepareRestart,
        ...sessionEndings,
        dropAllPictures,
        dropBabySwitch,
        () => dropRefusals(account),
        ...pictureRemovals,
        () => files.remove(pathIn('documents', 'PickedPictures')),
        removeReceivedFiles,
        () => clearSessionsAndSettings(dispatch),
        () => keyValueStore.multiRemove(personalValues),
        () => dropPumpImports(account),
        () => keyValueStore.setItem(GlobalConstants.USER_LAST_EMAIL, ''),
      ])
      await removeRecords(account)
    })
    dispatch(AppActions.noteDeletion({ step: 'done' }))
  })
}
