/**
 * The app on one simulated phone, without its screens: this file does what they do when the user
 * saves or deletes something, or opens the app. It is run anew for each start (see bundle.ts).
 */
import { type Action } from '@reduxjs/toolkit'

import { keepBabies } from '#/home/data/babies'
import { replaceClock } from '#/platform/clock'
import { credentials } from '#/platform/credentials'
import { crashLog } from '#/platform/crashReports/index.web'
import { databaseFiles } from '#/platform/database'
import { files as databases } from '#/platform/database/index.test-twin'
import { files } from '#/platform/files'
import { stored } from '#/platform/files/index.test-twin'
import { http, type HttpReply, type HttpRequest } from '#/platform/http'
import { openPageOf } from '#/platform/http/index.test-twin'
import { keyValueStore } from '#/platform/keyValueStore'
import { random } from '#/platform/random'
import { keepProfile } from '#/services/profile'
import { sendRequest } from '#/services/requests'
import { type TrackingUpload } from '#/state/serverRecords'
import { downloadFromServer } from '#/services/sync/download'
import { startOutbox } from '#/services/sync/outbox'
import { keepPicture } from '#/services/sync/pictures'
import { Constants, GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { rootStore } from '#/shell/root/rootStore'
import { UserActions } from '#/state/user'
import { addBaby, deleteBabyFromDb, updateBaby } from '#/storage/babies'
import { deleteFreezerFromDb, saveVirtualFreezerDatabase } from '#/storage/freezer'
import { getMotherProfile, saveMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { type AddBaby, type VirtualFreezerSchema } from '#/storage/records'
import {
  createAcceptedItem,
  createTrackedItem,
  deleteTrackingItem,
  updateTrackingItem,
} from '#/storage/trackings'
import { saveAccepted } from '#/storage/writes'
import { saveEntry } from '#/services/entries/saveEntry'

/** What is on the phone whether or not the app runs. */
export interface Disk {
  databases: typeof databases
  files: typeof stored
}

export interface Surroundings {
  disk: Disk
  server: string
  now(): number
  randomBytes(count: number): Uint8Array
  /** Carries a request out, or doesn't, and brings the reply, or doesn't. */
  exchange(request: HttpRequest, carryOut: () => Promise<HttpReply>): Promise<HttpReply>
}

const never = new Promise<never>(() => {})

export function startApp(phone: Surroundings) {
  let isOver = false

  /** The end of the app can come at any moment that takes time, and nothing happens after it. */
  function endsWithApp<Facility extends object>(facility: Facility, names: (keyof Facility)[]) {
    for (const name of names) {
      const method: unknown = facility[name]
      if (typeof method !== 'function') throw new Error(`No such method: ${String(name)}`)
      const replacement = async (...args: unknown[]) => {
        const result: unknown = isOver ? never : await method.apply(facility, args)
        return isOver ? never : result
      }
      Object.assign(facility, { [name]: replacement })
    }
    return facility
  }

  for (const [name, file] of phone.disk.databases) databases.set(name, file)
  for (const [path, content] of phone.disk.files) stored.set(path, content)
  replaceClock(phone.now)
  openPageOf(phone.server)
  random.bytes = phone.randomBytes
  const { open } = databaseFiles
  databaseFiles.open = async (name) => endsWithApp(await open(name), ['all', 'batch', 'close'])
  const { send } = http
  http.send = (request) => phone.exchange(request, () => send({ ...request, timeout: undefined }))
  endsWithApp(http, ['send'])
  endsWithApp(keyValueStore, ['getItem', 'setItem', 'removeItem', 'multiSet', 'multiRemove'])
  endsWithApp(credentials, ['get', 'set', 'remove'])
  endsWithApp(files, ['exists', 'read', 'write', 'copy', 'remove'])

  const store = rootStore()
  const ask = <Type extends Parameters<typeof sendRequest>[1]['type']>(request: Action<Type>) =>
    sendRequest<Type>(store.dispatch, request)
  const isOnline = () => store.getState().app.isInternetAvailable
  const mother = () => store.getState().user.userProfile?.mother
  const owner = () => ({ userId: mother()?.username ?? '', memberId: mother()?.memberId ?? '' })

  startOutbox(store)

  let seenBabies: unknown
  store.subscribe(() => {
    const { babies, babiesSuccess } = store.getState().home
    if (!babiesSuccess || !babies || babies === seenBabies) return
    seenBabies = babies
    void keepBabies(store, babies)
  })

  async function saveContraction(entry: TrackingUpload): Promise<boolean> {
    const isSync = isOnline()
    if (isSync) {
      const { isMother: _isMother, ...upload } = entry
      const { kind } = await ask(HomeActions.motherTrackingApi({ trackings: [upload] }))
      if (kind !== 'success') return false
    }
    return !(await (isSync ? createAcceptedItem : createTrackedItem)({ ...entry, ...owner() }))
  }

  /** As the pumping screen does with what it has pumped. */
  async function saveMilk(container: VirtualFreezerSchema): Promise<boolean> {
    const { isSync: _isSync, userId: _userId, isDeleted: _isDeleted, ...upload } = container
    const isSync = isOnline()
    if (isSync) {
      const { kind } = await ask(HomeActions.createBottleApi({ milkInventories: [upload] }))
      if (kind !== 'success') return false
    }
    const row = { ...upload, userId: owner().userId, isDeleted: false }
    if (isSync) return saveAccepted('VirtualFreezerSchema', [row]).then(() => true)
    return !(await saveVirtualFreezerDatabase(row))
  }

  return {
    errors: () => crashLog.unsent.map(({ error, name }) => `${name}: ${error}`),
    read: readRecords,

    kill() {
      isOver = true
      phone.disk.databases = databases
      phone.disk.files = stored
    },

    notice(isConnected: boolean) {
      if (isOnline() !== isConnected) {
        store.dispatch(AppActions.checkInternetConnection(isConnected))
      }
    },

    async signIn(refreshToken: string) {
      await credentials.set(GlobalConstants.REFRESH_TOKEN, refreshToken)
      const url = `${Constants.BASE_URL}oauth?refresh_token=${refreshToken}`
      await http.send({ method: 'GET', url })
      store.dispatch(AppActions.signInSuccess())
    },

    /** As the dashboard does when it opens or the network returns. */
    async refresh(): Promise<boolean> {
      const profile = await ask(UserActions.getUserProfile())
      if (profile.kind !== 'success') return false
      await keepProfile(store.getState())
      const babies = await ask(HomeActions.getMyBabies())
      const download = downloadFromServer(store.dispatch)
      return babies.kind === 'success' && (await download.recent) && (await download.whole)
    },

    async saveEntry(entry: TrackingUpload, isEdit: boolean, photo?: string): Promise<boolean> {
      if (entry.isMother) return saveContraction(entry)
      const { id, picture = '', ...values } = entry
      const isKept = photo ? keepPicture('entry', picture, { uri: photo }) : undefined
      const problem = await saveEntry(
        store,
        { ...values, picture: { id: picture, isKept } },
        { id, isEdit, trackingMode: 'manual', screen: new AbortController().signal },
      )
      return problem === undefined
    },

    async deleteEntry({ id, babyId = '', isMother }: TrackingUpload): Promise<boolean> {
      if (!isOnline()) return !(await updateTrackingItem({ id, isDeleted: true }))
      const { kind } = await (isMother
        ? ask(HomeActions.deleteMotherTrackingApi(id))
        : ask(HomeActions.deleteTrackingApi(id, babyId)))
      return kind === 'success' && !(await deleteTrackingItem(id))
    },

    saveMilk,

    async deleteMilk(container: VirtualFreezerSchema): Promise<boolean> {
      const { id } = container
      if (!isOnline()) {
        return !(await saveVirtualFreezerDatabase({ id, isDeleted: true }))
      }
      const { kind } = await ask(HomeActions.deleteFreezerInventoryApi(`/inventoryId/${id}`))
      return kind === 'success' && !(await deleteFreezerFromDb(id))
    },

    async saveBaby(
      baby: Pick<AddBaby, 'babyId' | 'birthday'> & { name: string },
      photo?: string,
    ): Promise<boolean> {
      const username = owner().userId
      if (!isOnline()) {
        const image = photo ? { image: { uri: photo } } : {}
        return !(await addBaby({ ...baby, ...image, username }))
      }
      const outcome = await ask(UserActions.addBabyName({ babies: { babies: [baby] } }))
      if (outcome.kind !== 'success') return false
      if (photo) await ask(UserActions.uploadBabyPic(baby.babyId, { uri: photo }))
      return saveAccepted('AddBaby', [{ ...baby, username }]).then(() => true)
    },

    async deleteBaby(babyId: string): Promise<boolean> {
      if (!isOnline()) return !(await updateBaby(null, { babyId, isDeleted: true }))
      const { kind } = await ask(UserActions.deleteBaby(babyId))
      return kind === 'success' && !(await deleteBabyFromDb(babyId))
    },

    async switchBaby(babyId: string): Promise<boolean> {
      return (await ask(UserActions.switchBaby(babyId))).kind !== 'refused'
    },

    async rename(name: string): Promise<boolean> {
      const profile = await getMotherProfile()
      if (!profile?.mother) return false
      const isSync = isOnline()
      const changed = { ...profile.mother, name }
      if (isSync) {
        const notifications = profile.client?.notifications
        if (!notifications) return false
        const { analyticsOptout } = changed
        const update = { client: { notifications }, mother: { name, analyticsOptout } }
        if ((await ask(UserActions.addProfile(update))).kind !== 'success') return false
      }
      const row = { username: profile.username, mother: changed }
      if (isSync) return saveAccepted('UserMotherProfile', [row]).then(() => true)
      return !(await saveMotherProfile(null, row))
    },
  }
}

export type App = ReturnType<typeof startApp>
