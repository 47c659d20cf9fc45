import { shallowEqual } from 'react-redux'

import { sendRequest } from '#/services/requests'
import { toProfileUpdate } from '#/services/sync/uploads'
import { type RootStore } from '#/state/rootState'
import { type ProfileUpdate } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { getMotherProfile } from '#/storage/profile'
import { saveAccepted, saveLocal } from '#/storage/writes'

type Mother = ProfileUpdate['mother']

/**
 * Changes a setting of the profile on the server and, once that has accepted it, on the phone.
 * Resolves to whether it did. The whole stored profile is sent, with any unsent edits that it holds.
 */
export async function changeProfile(
  store: RootStore,
  changes: Pick<Mother, 'units' | 'isOptedInForEmail'>,
  /** Fields that the phone's record doesn't keep. */
  sentAlong?: Partial<Mother>,
): Promise<boolean> {
  const sent = await getMotherProfile()
  if (!sent?.mother) return false
  const { client, mother } = toProfileUpdate({ ...sent.mother, ...changes }, sent.client)
  const request = UserActions.addProfile({
    client,
    mother: {
      ...mother,
      memberId: sent.mother.memberId ?? undefined,
      birthDate: sent.mother.birthDate ?? undefined,
      incompleteProfile: sent.mother.incompleteProfile ?? undefined,
      ...sentAlong,
    },
  })
  if ((await sendRequest(store.dispatch, request)).kind !== 'success') return false

  const stored = await getMotherProfile()
  if (!stored?.mother || stored.username !== sent.username) return false
  // An edit made while the request was under way has yet to be sent.
  const save = shallowEqual(stored.mother, sent.mother) ? saveAccepted : saveLocal
  await save('UserMotherProfile', [
    { username: stored.username, mother: { ...stored.mother, ...changes } },
  ])
  return true
}
