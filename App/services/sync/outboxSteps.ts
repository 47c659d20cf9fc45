/** What a pass of the outbox sends, in its order. A new kind of record is one more step here. */
import { type Action } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { type Tracking } from '#/storage/records'
import { babySwitchId, profileId, watchChanges } from '#/storage/underway'
import { getUnsent, getUnsentDeletions } from '#/storage/unsent'
import { deleteRecords, markSent, removeForGood } from '#/storage/writes'

import { type AnswerTo, type Outcome, type RequestType } from '../requests'

import { getBabySwitch } from './babySwitch'
import { type Delivery } from './delivery'
import { checkImportedSessions, getUncheckedSessions } from './importedSessions'
import { undoMovesToDeletedBabies } from './movedEntries'
import { fileOf, getSendablePictures, type PendingPicture } from './pictures'
import { type Refusal } from './refusedEntries'
import {
  toBabyUpload,
  toCaregiverUpsert,
  toContractionUpload,
  toEntryUpload,
  toMilkUpload,
  toProfileUpdate,
} from './uploads'

export interface Pass {
  /** The user name whose records are sent. */
  readonly account: string
  readonly delivery: Delivery
  /** The entries that the server has refused in this pass; the user is told at its end. */
  readonly refusals: Refusal[]
  /** Sends in the background, and ends the pass if the account is no longer signed in. */
  request<Type extends RequestType>(action: Action<Type>): Promise<Outcome<AnswerTo<Type>>>
  /** For a request whose answer the store has to hear. */
  dispatch(action: Action): void
  getState(): RootState
}

const idOf = ({ id }: { readonly id: string }) => id
const babyIdOf = ({ babyId }: { readonly babyId: string }) => babyId

async function sendBabies({ account, delivery, request, dispatch }: Pass) {
  const hasDeleted = await delivery.each({
    read: () => getUnsentDeletions('AddBaby', account),
    idOf: babyIdOf,
    send: ({ babyId }) => request(UserActions.deleteBaby(babyId)),
    onTaken: ({ babyId }) => deleteRecords('AddBaby', { babyId }),
  })
  const hasSaved = await delivery.together({
    read: () => getUnsent('AddBaby', account),
    idOf: babyIdOf,
    send: (babies) =>
      request(UserActions.syncBabyName({ babies: { babies: babies.map(toBabyUpload) } })),
    onTaken: (babies) => markSent('AddBaby', babies),
  })
  if (hasDeleted || hasSaved) dispatch(HomeActions.getMyBabies())
}

async function sendBabySwitch({ delivery, request, dispatch }: Pass) {
  await delivery.each({
    read: () => getBabySwitch().then((baby) => (baby?.isSync ? [baby.babyId] : [])),
    idOf: () => babySwitchId,
    send: (babyId) => request(UserActions.switchBaby(babyId)),
    // The store still names the refused baby.
    onRefused: () => dispatch(UserActions.getUserProfile()),
  })
}

async function sendProfile({ account, delivery, request }: Pass) {
  await delivery.each({
    read: async () =>
      (await getUnsent('UserMotherProfile', account)).flatMap(({ mother, ...rest }) =>
        mother ? [{ ...rest, mother }] : [],
      ),
    idOf: () => profileId,
    send: ({ mother, client }) => request(UserActions.addProfile(toProfileUpdate(mother, client))),
    onTaken: (profile) => markSent('UserMotherProfile', [profile]),
  })
}

async function sendEntries(pass: Pass) {
  const { account, delivery, refusals, request } = pass
  const unsentBabies = await getUnsent('AddBaby', account)
  const babiesToCome = new Set(unsentBabies.map(babyIdOf).filter((id) => !delivery.wasRefused(id)))
  await checkImportedSessions(request).catch(delivery.noteError)
  const entries = (ofMother: boolean) => ({
    async read() {
      const unsent = await getUnsent('Tracking', account)
      const unchecked = new Set(await getUncheckedSessions())
      if (unchecked.size > 0) delivery.isAnythingLeft = true
      return unsent.filter(({ id, isMother }) => isMother === ofMother && !unchecked.has(id))
    },
    idOf,
    onTaken: (taken: readonly Tracking[]) => markSent('Tracking', taken),
    onRefused(entry: Tracking, reason?: string) {
      // The server refuses the entries of a baby that it has yet to get, and takes them afterwards.
      if (!babiesToCome.has(entry.babyId)) refusals.push({ entry, reason })
    },
  })
  await delivery.together({
    ...entries(true),
    send: (batch) =>
      request(HomeActions.motherTrackingApi({ trackings: batch.map(toContractionUpload) })),
  })
  const isChanged = watchChanges()
  await delivery.together({
    ...entries(false),
    send: (batch) =>
      request(HomeActions.localTrackingApi('', { trackings: batch.map(toEntryUpload) })),
  })
  await undoMovesToDeletedBabies(pass, isChanged).catch(delivery.noteError)
  await delivery.each({
    read: () => getUnsentDeletions('Tracking', account),
    idOf,
    send: ({ id, babyId, isMother }) =>
      isMother
        ? request(HomeActions.deleteMotherTrackingApi(id))
        : request(HomeActions.deleteTrackingApi(id, babyId)),
    onTaken: ({ id }) => removeForGood('Tracking', [id]),
  })
}

async function sendMilk({ account, delivery, request }: Pass) {
  await delivery.each({
    read: () => getUnsentDeletions('VirtualFreezerSchema', account),
    idOf,
    send: ({ id }) => request(HomeActions.deleteFreezerInventoryApi(`/inventoryId/${id}`)),
    onTaken: ({ id }) => removeForGood('VirtualFreezerSchema', [id]),
  })
  await delivery.together({
    read: () => getUnsent('VirtualFreezerSchema', account),
    idOf,
    send: (containers) =>
      request(HomeActions.createBottleApi({ milkInventories: containers.map(toMilkUpload) })),
    onTaken: (containers) => markSent('VirtualFreezerSchema', containers),
  })
}

const pictureUploads = {
  baby: UserActions.uploadBabyPic,
  caregiver: UserActions.uploadCaregiver,
  entry: HomeActions.addTrackingPic,
}

function uploadOf(picture: PendingPicture) {
  const upload = picture.isUpdate ? HomeActions.updateTrackingPic : pictureUploads[picture.of]
  return upload(picture.id, fileOf(picture))
}

/** Timed sessions outlast their screens, and may be saved days later. */
const picturesOfSessions = ({ timer, home }: RootState) =>
  [
    timer.bfDetails.pictureId,
    timer.sleepDetails.pictureId,
    home.manualDataFromPumping?.pictureId,
  ].filter((id) => id !== undefined)

async function sendPictures({ delivery, request, getState }: Pass) {
  await delivery.each({
    read: () => getSendablePictures(picturesOfSessions(getState())),
    idOf: ({ path }) => path,
    send: (picture) => request(uploadOf(picture)),
  })
}

/** No invitation code is asked for: it would expire unseen. */
async function sendCaregivers({ account, delivery, request }: Pass) {
  await delivery.each({
    read: () => getUnsent('CaregiverSchema', account),
    idOf,
    send: (caregiver) => request(UserActions.addCareGiver(toCaregiverUpsert(caregiver))),
    onTaken: (caregiver) => markSent('CaregiverSchema', [caregiver]),
  })
}

/**
 * A baby goes before what refers to it. Pictures go late, since they take the longest; only the
 * caregivers, who name theirs, come after them.
 */
export const steps: readonly ((pass: Pass) => Promise<void>)[] = [
  sendBabies,
  sendBabySwitch,
  sendProfile,
  sendEntries,
  sendMilk,
  sendPictures,
  sendCaregivers,
]
