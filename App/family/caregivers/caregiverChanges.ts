/** Saving, inviting and removing a caregiver. Each can be repeated without doubling anything. */

import { sendRequest } from '#/services/requests'
import { keepPicture } from '#/services/sync/pictures'
import { toCaregiverUpsert } from '#/services/sync/uploads'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { type RootStore } from '#/state/rootState'
import { type CaregiverUpsert, type ImageFile } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { bestEffort, orFailure } from '#/storage/failure'
import { addCaregiver, deleteCaregiverFromDb, updateCaregiver } from '#/storage/family'
import { readRecords } from '#/storage/reads'
import { saveAccepted } from '#/storage/writes'

import { relationshipOf } from './caregiverRules'

/** `avatar` is "" without a picture. */
export type Caregiver = Required<CaregiverUpsert>

const log = (parameters: Record<string, string>) =>
  logInBackground(Constants.CAREGIVER_EVENT, parameters)

/**
 * Through the server, or offline through the outbox. `unsentPhoto` is the file of the caregiver's
 * picture, if the server doesn't have that yet.
 */
export async function saveCaregiver(
  { dispatch, getState }: RootStore,
  caregiver: Caregiver,
  unsentPhoto?: ImageFile,
): Promise<'sent' | 'kept' | 'failed'> {
  const { app, user } = getState()
  const row = { ...caregiver, username: user.userProfile?.mother?.username }
  if (unsentPhoto) await keepPicture('caregiver', caregiver.avatar, unsentPhoto)
  if (!app.isInternetAvailable) {
    const [stored] = await readRecords('CaregiverSchema', { id: row.id })
    return (await (stored ? updateCaregiver : addCaregiver)(row)) ? 'failed' : 'kept'
  }

  const { kind } = await sendRequest(
    dispatch,
    UserActions.addCareGiver(toCaregiverUpsert(caregiver)),
  )
  if (kind !== 'success') return 'failed'
  await bestEffort(orFailure(() => saveAccepted('CaregiverSchema', [row])))
  return 'sent'
}

/** Resolves to a new invitation code, or to nothing if the server gave none. */
export async function inviteCaregiver(
  store: RootStore,
  { id, role }: Caregiver,
): Promise<string | undefined> {
  log({ caregiver_type: relationshipOf(role) ?? '', send_invitation: Constants.INVITATION_CREATED })
  // The server has no code for a caregiver who still waits in the outbox.
  const [unsent] = await readRecords('CaregiverSchema', { id, isSync: false })
  if (unsent && (await saveCaregiver(store, unsent)) !== 'sent') return undefined
  const outcome = await sendRequest(store.dispatch, UserActions.caregiverInviteCode(id))
  return outcome.kind === 'success' ? outcome.answer?.successId : undefined
}

export async function removeCaregiver({ dispatch }: RootStore, id: string): Promise<boolean> {
  const { kind } = await sendRequest(dispatch, UserActions.deleteCaregiver(id))
  if (kind !== 'success') return false
  await bestEffort(deleteCaregiverFromDb(id))
  log({ deleted_caregiver: Constants.DELETIONS })
  return true
}
