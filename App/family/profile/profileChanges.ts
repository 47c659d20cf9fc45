import { reloadProfile } from '#/services/profile'
import { sendRequest } from '#/services/requests'
import { profile } from '#/services/sync/couriers'
import { saveAndSend } from '#/services/sync/saveAndSend'
import { toWholeProfile } from '#/services/sync/uploads'
import { changedValues } from '#/shell/values'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { changeMotherProfile, getMotherProfile } from '#/storage/profile'

import { type ProfileForm } from './profileRules'

/**
 * Saves what differs from the stored profile: on the phone, and on the server with what others have
 * changed. Resolves to whether all went well; what the server leaves unanswered waits in the outbox. A
 * profile that has no language on the server gets the app's.
 */
export async function saveProfile(store: RootStore, form: Partial<ProfileForm>): Promise<boolean> {
  const { mother, username = '', client } = (await getMotherProfile()) ?? {}
  if (!mother) return true
  const changes = changedValues(form, mother)
  if (Object.keys(changes).length === 0) {
    const { app, user } = store.getState()
    const hasLanguage = !user.userProfile?.mother || user.userProfile.mother.locale
    if (hasLanguage || !app.isInternetAvailable) return true
    const update = toWholeProfile({ mother, client }, user.userProfile)
    const { kind } = await sendRequest(store.dispatch, UserActions.addProfile(update))
    return kind === 'success' && reloadProfile(store)
  }
  const { kind } = await saveAndSend(store, {
    id: username,
    courier: profile,
    write: () => changeMotherProfile(changes),
  })
  if (kind === 'accepted') return reloadProfile(store)
  return kind !== 'refused' && kind !== 'gone'
}
