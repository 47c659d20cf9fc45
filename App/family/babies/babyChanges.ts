/**
 * Adding, changing and deleting a baby: through the server while there is a network, otherwise through
 * the outbox. Each resolves to whether all went well, and can be repeated without doubling anything.
 */

import { type PickedPicture } from '#/platform/photoPicker'
import { setBabyPicture } from '#/services/babies/babyPictures'
import { selectBaby } from '#/services/babies/keepBabies'
import { reloadBabies, saveBabyChange, uploadBaby } from '#/services/babies/saveBaby'
import { sendRequest } from '#/services/requests'
import { keepPicture } from '#/services/sync/pictures'
import { isKept } from '#/services/sync/saveAndSend'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootStore } from '#/state/rootState'
import { type BabyUpload } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import {
  addBaby,
  deleteBabyFromDb,
  deleteOwnerBaby,
  getBabiesList,
  updateBaby,
} from '#/storage/babies'
import { bestEffort, orFailure } from '#/storage/failure'
import { type AddBaby } from '#/storage/records'
import { noteAttempts } from '#/storage/versions'
import { saveAccepted } from '#/storage/writes'

import { youngestFirst } from './babyRules'
import { dropBirthPrompt, planBirthPrompt, replanBirthPrompts } from './birthPrompts'

type Photo = Pick<PickedPicture, 'uri'>

const isOnline = (store: RootStore) => store.getState().app.isInternetAvailable

const motherOf = (store: RootStore) => store.getState().user.userProfile?.mother

/** The baby is also selected if the server doesn't answer: the outbox sends the switch later. */
async function switchTo({ dispatch }: RootStore, baby: Partial<AddBaby> & Pick<AddBaby, 'babyId'>) {
  const { kind } = await sendRequest(dispatch, UserActions.switchBaby(baby.babyId))
  if (kind !== 'refused') dispatch(HomeActions.setSelectedBaby(baby))
  return kind !== 'refused'
}

interface NewBaby {
  baby: BabyUpload
  photo?: Photo
  /** What else is saved once the server has the baby, whatever becomes of the other steps. */
  onCreated?: () => Promise<boolean>
}

export async function createBaby(store: RootStore, given: NewBaby): Promise<boolean> {
  const { username, memberId } = motherOf(store) ?? {}
  if (!username) return false
  const baby = { ...given.baby, ...(memberId && { memberId }) }
  return (isOnline(store) ? createOnline : createOffline)(store, { ...given, baby }, username)
}

async function createOnline(
  store: RootStore,
  { baby, photo, onCreated }: NewBaby,
  username: string,
) {
  const { babyId } = baby
  const kind = await uploadBaby(store, baby)
  // The server may have taken it, and the user may repeat it without a network.
  if (kind === 'unanswered') await bestEffort(orFailure(() => noteAttempts('AddBaby', [baby])))
  if (kind !== 'success') return false
  // A photo that doesn't get through waits in the outbox.
  const photoUpload =
    photo && (await sendRequest(store.dispatch, UserActions.uploadBabyPic(babyId, photo)))
  await bestEffort(orFailure(() => saveAccepted('AddBaby', [{ ...baby, username }])))
  if (photo) await setBabyPicture(babyId, photo.uri)
  await planBirthPrompt(baby)
  const isSelected =
    (!photoUpload || photoUpload.kind === 'success') &&
    (await reloadBabies(store)) &&
    (await switchTo(store, baby))
  const isRestSaved = (await onCreated?.()) ?? true
  return isSelected && isRestSaved
}

async function createOffline(store: RootStore, { baby, photo }: NewBaby, username: string) {
  const { babyId, gender, birthWeight, birthHeight } = baby
  if (photo) await keepPicture('baby', babyId, photo)
  const failure = await addBaby({
    ...baby,
    username,
    gender: gender || null,
    birthWeight: birthWeight?.quantity ? birthWeight : null,
    birthHeight: birthHeight?.quantity ? birthHeight : null,
  })
  if (failure) return false
  if (photo) await setBabyPicture(babyId, photo.uri)
  await planBirthPrompt(baby)
  // Otherwise the dashboard would go on asking for a first baby.
  if (!store.getState().home.selected_baby.babyId) await switchTo(store, baby)
  return true
}

/** What the server leaves unanswered waits in the outbox, as when there is no network. */
export async function changeBaby(
  store: RootStore,
  { babyId, birthday }: AddBaby,
  changes: Partial<BabyUpload>,
): Promise<boolean> {
  const sending = await saveBabyChange(store, babyId, changes)
  if (!isKept(sending)) return false
  if (changes.birthday && !birthday.startsWith(changes.birthday)) {
    await replanBirthPrompts({ babyId, birthday: changes.birthday })
    // The dashboard's articles go by the baby's age.
    GetterSetter.setDashboardLoaded(false)
  }
  // The change is kept, whatever becomes of the list.
  if (sending.kind === 'accepted') await reloadBabies(store)
  return true
}

/** Whoever doesn't own the baby leaves its family, and loses all babies of that family. */
export async function deleteBabyOnline(
  store: RootStore,
  { babyId, memberId }: AddBaby,
): Promise<boolean> {
  const { kind } = await sendRequest(store.dispatch, UserActions.deleteBaby(babyId))
  if (kind !== 'success') return false
  const isOthers = memberId && memberId !== motherOf(store)?.memberId
  await bestEffort(isOthers ? deleteOwnerBaby(memberId) : deleteBabyFromDb(babyId))
  await dropBirthPrompt(babyId)
  await selectCurrentBaby(store)
  await reloadBabies(store)
  return true
}

/** The baby that the server's profile names, or else the first one. */
export async function selectCurrentBaby(store: RootStore): Promise<void> {
  await sendRequest(store.dispatch, UserActions.getUserProfile())
  await selectBaby(store, await listedAndStored(store))
}

/** The store's list may still hold a baby that was deleted just now. */
async function listedAndStored(store: RootStore): Promise<AddBaby[]> {
  const stored = new Set((await getBabiesList()).map(({ babyId }) => babyId))
  return (store.getState().home.babies ?? []).filter(({ babyId }) => stored.has(babyId))
}

/** The eldest of the remaining babies becomes the selected one. */
export async function deleteBabyOffline(
  { dispatch }: RootStore,
  { babyId }: AddBaby,
): Promise<boolean> {
  if (await updateBaby(undefined, { babyId, isDeleted: true })) return false
  const eldest = youngestFirst(await getBabiesList()).at(-1)
  dispatch(HomeActions.setSelectedBaby(eldest ?? {}))
  if (eldest) dispatch(UserActions.switchBaby(eldest.babyId))
  return true
}
