/** What a pass of the outbox sends, in its order. A new kind of record is one more step here. */
import { type Action } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { type StoredRecords } from '#/storage/records'
import { keyIn, tables, type UploadedType } from '#/storage/tables'
import { babySwitchId } from '#/storage/underway'
import { restoreDeletedEntry, restoreFromServer } from '#/storage/undo'
import { getUnsent, getUnsentDeletions } from '#/storage/unsent'
import { deleteRecords, removeForGood } from '#/storage/writes'

import { leaveRefusedBaby } from '../babies/switchToBaby'
import { type AnswerTo, type Outcome, type RequestType } from '../requests'

import { getBabySwitch } from './babySwitch'
import {
  babies,
  caregivers,
  contractions,
  type Courier,
  entries,
  milk,
  profile,
  type Receipt,
} from './couriers'
import { deliver } from './deliver'
import { type Delivery } from './delivery'
import { fileOf, getSendablePictures, type PendingPicture } from './pictures'
import { type Refusal } from './refusedEntries'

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

/** How the outbox sends records that go through `deliver`, which also marks them as sent. */
function through<Type extends UploadedType>(
  pass: Pass,
  courier: Courier<Type>,
  /** Whether a refused correction may be taken later. */
  isOpen: (record: StoredRecords[Type]) => Promise<boolean> = async () => false,
) {
  const { type } = courier
  const idOf = (record: StoredRecords[Type]) => keyIn(tables[type], record)
  return {
    read: () => getUnsent(type, pass.account),
    idOf,
    async send(records: readonly StoredRecords[Type][]): Promise<Receipt> {
      const { receipt, sent } = await deliver(pass, courier, records.map(idOf))
      const [record] = sent
      const isFinal = receipt.kind === 'refused' && record && sent.length === 1
      if (!isFinal || (await isOpen(record))) return receipt
      // A correction ends here. What the server never had stays unsent.
      const isRestored = await restoreFromServer(type, record, receipt.message)
      return isRestored ? { kind: 'success', answer: { successIds: [idOf(record)] } } : receipt
    },
  }
}

async function sendBabies(pass: Pass) {
  const { account, delivery, request, dispatch } = pass
  const hasDeleted = await delivery.each({
    read: () => getUnsentDeletions('AddBaby', account),
    idOf: babyIdOf,
    send: ({ babyId }) => request(UserActions.deleteBaby(babyId)),
    onTaken: ({ babyId }) => deleteRecords('AddBaby', { babyId }),
  })
  const hasSaved = await delivery.together(through(pass, babies))
  if (hasDeleted || hasSaved) dispatch(HomeActions.getMyBabies())
}

async function sendBabySwitch(pass: Pass) {
  const { delivery, request, dispatch } = pass
  await delivery.each({
    read: () => getBabySwitch().then((baby) => (baby?.isSync ? [baby.babyId] : [])),
    idOf: () => babySwitchId,
    send: (babyId) => request(UserActions.switchBaby(babyId)),
    onRefused(babyId, reason) {
      void leaveRefusedBaby(pass, babyId, reason)
      // The store still names the refused baby.
      dispatch(UserActions.getUserProfile())
    },
  })
}

async function sendProfile(pass: Pass) {
  await pass.delivery.together(through(pass, profile))
}

async function sendEntries(pass: Pass) {
  const { account, delivery, refusals, request } = pass
  const unsentBabies = await getUnsent('AddBaby', account)
  const babiesToCome = new Set(unsentBabies.map(babyIdOf).filter((id) => !delivery.wasRefused(id)))
  for (const courier of [contractions, entries]) {
    const records = through(
      pass,
      courier,
      // Another phone may have deleted the baby that the entry was moved to. Its other changes can still go.
      async (entry) =>
        babiesToCome.has(entry.babyId) || restoreFromServer('Tracking', entry, undefined, 'babyId'),
    )
    await delivery.together({
      ...records,
      read: async () =>
        (await records.read()).filter(({ isMother }) => isMother === (courier === contractions)),
      onRefused(entry, reason) {
        // The server refuses the entries of a baby that it has yet to get, and takes them afterwards.
        if (!babiesToCome.has(entry.babyId)) refusals.push({ entry, reason })
      },
    })
  }
  await delivery.each({
    read: () => getUnsentDeletions('Tracking', account),
    idOf,
    async send({ id, babyId, isMother }) {
      const outcome = await (isMother
        ? request(HomeActions.deleteMotherTrackingApi(id))
        : request(HomeActions.deleteTrackingApi(id, babyId)))
      if (outcome.kind === 'refused') await restoreDeletedEntry(id, outcome.message)
      return outcome
    },
    onTaken: ({ id }) => removeForGood('Tracking', [id]),
  })
}

async function sendMilk(pass: Pass) {
  const { account, delivery, request } = pass
  // Unless it was used, it comes back with its session, should the server refuse to delete that.
  const sessions = await getUnsentDeletions('Tracking', account)
  const isHeldBack = ({ id, isConsumed }: StoredRecords['VirtualFreezerSchema']) =>
    !isConsumed && sessions.some(({ inventory }) => inventory?.id === id)
  await delivery.each({
    read: async () =>
      (await getUnsentDeletions('VirtualFreezerSchema', account)).filter(
        (container) => !isHeldBack(container),
      ),
    idOf,
    send: ({ id }) => request(HomeActions.deleteFreezerInventoryApi(`/inventoryId/${id}`)),
    onTaken: ({ id }) => removeForGood('VirtualFreezerSchema', [id]),
  })
  await delivery.together(through(pass, milk))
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
    ...home.pumpSessions.map(({ form }) => form.pictureId),
  ].filter((id) => id !== undefined)

async function sendPictures({ delivery, request, getState }: Pass) {
  await delivery.each({
    read: () => getSendablePictures(picturesOfSessions(getState())),
    idOf: ({ path }) => path,
    send: (picture) => request(uploadOf(picture)),
  })
}

/** Each has a request of its own. */
async function sendCaregivers(pass: Pass) {
  const { send, ...records } = through(pass, caregivers)
  await pass.delivery.each({ ...records, send: (caregiver) => send([caregiver]) })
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
