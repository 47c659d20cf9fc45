import { reloadProfile } from '#/services/profile'
import { sendRequest } from '#/services/requests'
import { profile } from '#/services/sync/couriers'
import { isKept, saveAndSend } from '#/services/sync/saveAndSend'
import { toWholeProfile } from '#/services/sync/uploads'
import { changedValues } from '#/shell/values'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { changeMotherProfile, getMotherProfile } from '#/storage/profile'

import { type ProfileForm } from './profileRules'

/** A profile that has no language on the server gets the app's. */
async function addLanguage(store: RootStore): Promise<void> {
  const hasLanguage = () => {
    const { mother } = store.getState().user.userProfile ?? {}
    return !mother || Boolean(mother.locale)
  }
  // The update replaces the whole profile, which others may have changed since it was loaded.
  if (hasLanguage() || !(await reloadProfile(store)) || hasLanguage()) return
  const { mother, client } = (await getMotherProfile()) ?? {}
  if (!mother) return
  const update = toWholeProfile({ mother, client }, store.getState().user.userProfile)
  await sendRequest(store.dispatch, UserActions.addProfile(update))
}

/**
 * Saves what differs from the stored profile: on the phone, and on the server with what others have
 * changed. Resolves to whether it is kept; what the server leaves unanswered waits in the outbox.
 */
export async function saveProfile(store: RootStore, form: Partial<ProfileForm>): Promise<boolean> {
  const { mother, username = '' } = (await getMotherProfile()) ?? {}
  if (!mother) return true
  const changes = changedValues(form, mother)
  if (Object.keys(changes).length === 0) {
    if (store.getState().app.isInternetAvailable) await addLanguage(store)
    return true
  }
  const sending = await saveAndSend(store, {
    id: username,
    courier: profile,
    write: () => changeMotherProfile(changes),
  })
  if (sending.kind === 'accepted') await reloadProfile(store)
  return isKept(sending)
}
