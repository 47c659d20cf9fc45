/** Saving, inviting and removing a caregiver. Each can be repeated without doubling anything. */

import { sendRequest } from '#/services/requests'
import { caregivers } from '#/services/sync/couriers'
import { keepPicture } from '#/services/sync/pictures'
import { saveAndSend } from '#/services/sync/saveAndSend'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { type RootStore } from '#/state/rootState'
import { type CaregiverUpsert, type ImageFile } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { bestEffort } from '#/storage/failure'
import { deleteCaregiverFromDb } from '#/storage/family'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

import { relationshipOf } from './caregiverRules'

/** `avatar` is "" without a picture. */
export type Caregiver = Required<CaregiverUpsert>

const log = (parameters: Record<string, string>) =>
  logInBackground(Constants.CAREGIVER_EVENT, parameters)

/** "gone": another phone has removed the caregiver. */
type Saved = 'sent' | 'kept' | 'failed' | 'gone'

/**
 * Saves a new caregiver. Offline it waits in the outbox; online it is saved only once the server has it.
 * `unsentPhoto` is the file of the caregiver's picture, if the server doesn't have that yet.
 */
export async function saveCaregiver(
  store: RootStore,
  caregiver: Partial<Caregiver> & Pick<Caregiver, 'id'>,
  unsentPhoto?: ImageFile,
): Promise<Saved> {
  const { id, avatar } = caregiver
  const row = { ...caregiver, username: store.getState().user.userProfile?.mother?.username }
  if (unsentPhoto && avatar) await keepPicture('caregiver', avatar, unsentPhoto)
  const { kind } = await saveAndSend(store, {
    id,
    courier: caregivers,
    write: () => saveLocal('CaregiverSchema', [row]),
    undone: 'unlessTaken',
  })
  if (kind === 'offline') return 'kept'
  if (kind === 'gone') return kind
  return kind === 'accepted' ? 'sent' : 'failed'
}

/** As `saveCaregiver`, for what the user has changed of a caregiver. */
export async function changeCaregiver(
  store: RootStore,
  changes: Partial<Caregiver> & Pick<Caregiver, 'id'>,
  unsentPhoto?: ImageFile,
): Promise<Saved> {
  // Written without its row, the change alone would make a new caregiver.
  const [stored] = await readRecords('CaregiverSchema', { id: changes.id })
  return stored ? saveCaregiver(store, changes, unsentPhoto) : 'gone'
}

/** Resolves to a new invitation code, or to nothing if the server gave none. */
export async function inviteCaregiver(
  store: RootStore,
  { id, role }: Pick<Caregiver, 'id' | 'role'>,
): Promise<string | undefined> {
  log({ caregiver_type: relationshipOf(role) ?? '', send_invitation: Constants.INVITATION_CREATED })
  // The server has no code for a caregiver who still waits in the outbox.
  const [unsent] = await readRecords('CaregiverSchema', { id, isSync: false })
  if (unsent && (await saveCaregiver(store, { id })) !== 'sent') return undefined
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
