/**
 * The outbox: what was saved on the phone alone, offline or because its own upload failed, waits in
 * the local database (its unsent records and deletions) and in the lists of pictures.ts and
 * babySwitch.ts. A pass takes all of it to the server, in a fixed order and one request at a time.
 */
import { type Action, type Store } from '@reduxjs/toolkit'

import { crashReports } from '#/platform/crashReports'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { onRecordsChanged } from '#/storage/changes'
import { getUnsent, getUnsentDeletions } from '#/storage/unsent'
import { profileId } from '#/storage/underway'
import { deleteRecords, markSent, removeForGood } from '#/storage/writes'

import { type RequestType, sendInBackground } from '../requests'

import { getBabySwitch } from './babySwitch'
import { Delivery, type Judged, NoAnswer } from './delivery'
import { fileOf, getSendablePictures, takeOverBabyPictures } from './pictures'
import { takeOverSaves } from './savesUnderWay'
import {
  toBabyUpload,
  toContractionUpload,
  toEntryUpload,
  toMilkUpload,
  toProfileUpdate,
} from './uploads'

/** The user name of whoever's records can be sent now. */
function sendingAccount({ app, user, remoteConfig }: RootState): string | undefined {
  const isReady = app.signedIn && app.isInternetAvailable && remoteConfig.interfaceUrls
  return (isReady && user.userProfile?.mother?.username) || undefined
}

const idOf = ({ id }: { readonly id: string }) => id
const babyIdOf = ({ babyId }: { readonly babyId: string }) => babyId

/** Resolves to whether another pass has to follow. */
async function pass(store: Store<RootState>, account: string, judged: Judged): Promise<boolean> {
  const delivery = new Delivery(judged)

  /** Another account's session must not carry this one's records. */
  async function request<Type extends RequestType>(action: Action<Type>) {
    if (sendingAccount(store.getState()) !== account) throw new NoAnswer()
    return sendInBackground(store.dispatch, action)
  }

  async function sendBabies() {
    const hasDeleted = await delivery.each(
      () => getUnsentDeletions('AddBaby', account),
      babyIdOf,
      ({ babyId }) => request(UserActions.deleteBaby(babyId)),
      ({ babyId }) => deleteRecords('AddBaby', { babyId }),
    )
    const hasSaved = await delivery.together(
      () => getUnsent('AddBaby', account),
      babyIdOf,
      (babies) =>
        request(UserActions.syncBabyName({ babies: { babies: babies.map(toBabyUpload) } })),
      (babies) => markSent('AddBaby', babies),
    )
    if (hasDeleted || hasSaved) store.dispatch(HomeActions.getMyBabies())
  }

  async function sendBabySwitch() {
    const baby = await getBabySwitch()
    if (!baby?.isSync) return
    delivery.hear(await request(UserActions.switchBaby(baby.babyId)))
  }

  async function sendProfile() {
    await delivery.each(
      async () =>
        (await getUnsent('UserMotherProfile', account)).flatMap(({ mother, ...rest }) =>
          mother ? [{ ...rest, mother }] : [],
        ),
      () => profileId,
      ({ mother, client }) => request(UserActions.addProfile(toProfileUpdate(mother, client))),
      (profile) => markSent('UserMotherProfile', [profile]),
    )
  }

  async function sendEntries() {
    const read = async (ofMother: boolean) =>
      (await getUnsent('Tracking', account)).filter(({ isMother }) => isMother === ofMother)
    await delivery.together(
      () => read(true),
      idOf,
      (trackings) =>
        request(HomeActions.motherTrackingApi({ trackings: trackings.map(toContractionUpload) })),
      (entries) => markSent('Tracking', entries),
    )
    await delivery.together(
      () => read(false),
      idOf,
      (trackings) =>
        request(HomeActions.localTrackingApi('', { trackings: trackings.map(toEntryUpload) })),
      (entries) => markSent('Tracking', entries),
    )
    await delivery.each(
      () => getUnsentDeletions('Tracking', account),
      idOf,
      ({ id, babyId, isMother }) =>
        isMother
          ? request(HomeActions.deleteMotherTrackingApi(id))
          : request(HomeActions.deleteTrackingApi(id, babyId)),
      ({ id }) => removeForGood('Tracking', [id]),
    )
  }

  async function sendMilk() {
    await delivery.each(
      () => getUnsentDeletions('VirtualFreezerSchema', account),
      idOf,
      ({ id }) => request(HomeActions.deleteFreezerInventoryApi(`/inventoryId/${id}`)),
      ({ id }) => removeForGood('VirtualFreezerSchema', [id]),
    )
    await delivery.together(
      () => getUnsent('VirtualFreezerSchema', account),
      idOf,
      (containers) =>
        request(HomeActions.createBottleApi({ milkInventories: containers.map(toMilkUpload) })),
      (containers) => markSent('VirtualFreezerSchema', containers),
    )
  }

  /** Last, since they take the longest. The requests themselves forget a picture that was taken. */
  async function sendPictures() {
    await delivery.each(
      getSendablePictures,
      ({ path }) => path,
      (picture) =>
        picture.of === 'baby'
          ? request(UserActions.uploadBabyPic(picture.id, fileOf(picture)))
          : request(HomeActions.addTrackingPic(picture.id, fileOf(picture))),
      async () => {},
    )
  }

  await sendBabies()
  await sendBabySwitch()
  await sendProfile()
  await sendEntries()
  await sendMilk()
  await sendPictures()
  return delivery.hasSkipped
}

/** Milliseconds after which a pass is repeated that the server didn't answer, or not to the end. */
const retryTime = 60_000

/**
 * Sends what waits as soon as it can be sent: at the start, when the network returns, after a
 * sign-in, whenever something new is saved, and when an article page shows that the server answers.
 * Passes never overlap; a trigger during a pass starts another one after it.
 */
export function startOutbox(store: Store<RootState>): () => void {
  const judged: Judged = new Map()
  let isRunning = false
  let isOver = false
  let retry: ReturnType<typeof setTimeout> | undefined
  /** What came up during a pass. After one without an answer, a mere record waits for the retry. */
  const since = new Set<'record' | 'connection'>()

  async function syncWithServer() {
    if (isRunning || isOver) return
    isRunning = true
    clearTimeout(retry)
    since.clear()
    let isAnswered = true
    let isAnythingLeft = false
    try {
      await takeOverSaves()
      await takeOverBabyPictures()
      const account = sendingAccount(store.getState())
      if (account) isAnythingLeft = await pass(store, account, judged)
    } catch (error) {
      isAnswered = false
      if (!(error instanceof NoAnswer)) crashReports.recordError(error, 'Synchronisation')
    }
    isRunning = false
    if (since.has('connection') || (since.has('record') && isAnswered)) void syncWithServer()
    else if ((isAnythingLeft || !isAnswered) && !isOver) {
      retry = setTimeout(syncWithServer, retryTime)
    }
  }

  function trigger(cause: 'record' | 'connection') {
    since.add(cause)
    void syncWithServer()
  }

  let seen: unknown[] = []
  function look() {
    const state = store.getState()
    const signs = [sendingAccount(state), state.home.getArticlesSuccess]
    const isTrigger = signs.some((sign, index) => sign && sign !== seen[index])
    seen = signs
    if (isTrigger) trigger('connection')
  }

  const endings = [store.subscribe(look), onRecordsChanged(() => trigger('record'))]
  look()
  trigger('record')
  return () => {
    isOver = true
    clearTimeout(retry)
    for (const end of endings) end()
  }
}
