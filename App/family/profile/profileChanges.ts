import { shallowEqual } from 'react-redux'

import { reloadProfile } from '#/services/profile'
import { sendRequest } from '#/services/requests'
import { toProfileUpdate } from '#/services/sync/uploads'
import { languageCode } from '#/shell/locale'
import { type RootStore } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { orThrow } from '#/storage/failure'
import { getMotherProfile, saveMotherProfile } from '#/storage/profile'
import { saveAccepted } from '#/storage/writes'

import { type ProfileForm } from './profileRules'

/**
 * Saves the changes through the server, or offline through the outbox, and resolves to whether all
 * went well. What the server leaves unanswered waits in the outbox too. A profile that has no language
 * on the server gets the app's.
 */
export async function saveProfile(
  store: RootStore,
  changes: Partial<ProfileForm>,
): Promise<boolean> {
  const stored = await getMotherProfile()
  if (!stored?.mother) return true
  const mother = { ...stored.mother, ...changes }
  const row = { username: stored.username, mother }
  const isChanged = !shallowEqual(mother, stored.mother)
  const { app, user } = store.getState()
  if (!app.isInternetAvailable) return !(isChanged && (await saveMotherProfile(undefined, row)))

  const onServer = user.userProfile?.mother
  if (!isChanged && (!onServer || onServer.locale)) return true
  const update = toProfileUpdate(mother, stored.client)
  const request = UserActions.addProfile({
    ...update,
    mother: {
      ...update.mother,
      locale: onServer?.locale || languageCode(),
      memberId: mother.memberId ?? undefined,
      isOptedInForSms: onServer?.isOptedInForSms ?? undefined,
      isOptedInForMail: onServer?.isOptedInForMail ?? undefined,
    },
  })
  const { kind } = await sendRequest(store.dispatch, request)
  if (kind === 'unanswered' && isChanged) await orThrow(saveMotherProfile(undefined, row))
  if (kind !== 'success') return false
  await saveAccepted('UserMotherProfile', [row])
  return reloadProfile(store)
}
