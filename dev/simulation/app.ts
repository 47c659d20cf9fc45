/**
 * The app on one simulated phone; screens/ stands in for its screens. It is run anew for each start
 * (see bundle.ts).
 */
import { type GenericAbortSignal, getAdapter } from 'axios'

import { replaceClock } from '#/platform/clock'
import { startAlerts } from '#/notifications/alerts/startAlerts'
import { credentials } from '#/platform/credentials'
import { crashLog } from '#/platform/crashReports/index.web'
import { databaseFiles } from '#/platform/database'
import { files as databases } from '#/platform/database/index.test-twin'
import { files } from '#/platform/files'
import { stored } from '#/platform/files/index.test-twin'
import { http } from '#/platform/http'
import { axiosInstance, keepCookies, openPageOf } from '#/platform/http/index.test-twin'
import { keyValueStore } from '#/platform/keyValueStore'
import { notifications } from '#/platform/notifications'
import { service } from '#/platform/notifications/index.test-twin'
import { storeAnswer } from '#/platform/permissions/storedAnswers'
import { random } from '#/platform/random'
import { type SignInAnswer, signInService } from '#/platform/signIn'
import { beginEntry } from '#/services/babies/betweenEntries'
import { startOutbox } from '#/services/sync/outbox'
import { Constants, GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { readRecords } from '#/storage/reads'

import * as accounts from './screens/accounts'
import * as caregivers from './screens/caregivers'
import * as edits from './screens/edits'
import * as entries from './screens/entries'
import * as family from './screens/family'
import * as imports from './screens/imports'
import { hearOfRefusals, openStatistics, refresh, startDashboard } from './screens/lists'
import * as milk from './screens/milk'
import * as profile from './screens/profile'
import * as pumps from './screens/pumps'
import * as sessions from './screens/sessions'
import { isOnline, store } from './screens/shared'

/** A request on its way, with the cookies that it was sent with. */
export interface Sent {
  method: string
  url: string
  data?: unknown
  timeout: number
  signal?: GenericAbortSignal
}

export type Exchange = <Reply extends { data?: unknown }>(
  request: Sent,
  carryOut: () => Promise<Reply>,
) => Promise<Reply>

/** What is on the phone whether or not the app runs. */
export interface Disk {
  databases: typeof databases
  files: typeof stored
  alerts: typeof service.pending
}

export interface Surroundings {
  disk: Disk
  server: string
  now(): number
  /** Hears of each use of the disk or the network, just before it: the app can be killed there. */
  onStep(what: string): void
  randomBytes(count: number): Uint8Array
  /** Carries a request out, or doesn't, and brings the reply, or rejects. */
  exchange: Exchange
  /** What the identity provider's page answers. */
  askProvider(): Promise<SignInAnswer>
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
        if (!isOver) phone.onStep(String(name))
        const result: unknown = isOver ? never : await method.apply(facility, args)
        return isOver ? never : result
      }
      Object.assign(facility, { [name]: replacement })
    }
    return facility
  }

  for (const [name, file] of phone.disk.databases) databases.set(name, file)
  for (const [path, content] of phone.disk.files) stored.set(path, content)
  service.pending = phone.disk.alerts
  storeAnswer('notifications', true)
  replaceClock(phone.now)
  openPageOf(phone.server)
  random.bytes = phone.randomBytes
  const { open } = databaseFiles
  databaseFiles.open = async (name) => endsWithApp(await open(name), ['all', 'batch', 'close'])
  const carryOut = getAdapter('http')
  axiosInstance.defaults.adapter = (config) => {
    const { method = '', url = '', data, timeout = 0, signal } = config
    const sent = { ...config, timeout: 0, signal: undefined, transport: undefined }
    const reply = phone.exchange({ method, url, data, timeout, signal }, () => carryOut(sent))
    // Only what arrives changes a cookie.
    return reply.then((arrived) => {
      keepCookies({ headers: { 'set-cookie': arrived.headers['set-cookie'] } })
      return arrived
    })
  }
  signInService.signIn = phone.askProvider
  endsWithApp(http, ['send'])
  endsWithApp(keyValueStore, ['getItem', 'setItem', 'removeItem', 'multiSet', 'multiRemove'])
  endsWithApp(credentials, ['get', 'set', 'remove'])
  endsWithApp(files, ['exists', 'read', 'write', 'copy', 'remove'])
  endsWithApp(notifications, ['schedule', 'pendingIds', 'cancel'])

  startOutbox(store())
  startAlerts(store())
  startDashboard()

  return {
    ...entries,
    ...edits,
    ...sessions,
    ...milk,
    ...family,
    ...caregivers,
    ...profile,
    ...imports,
    ...pumps,
    ...accounts,
    refresh,
    beginEntry,
    hearOfRefusals,
    openStatistics,
    isOnline,
    errors: () => crashLog.unsent.map(({ error, name }) => `${name}: ${error}`),
    read: readRecords,
    alerts: () => [...service.pending.values()],

    kill() {
      isOver = true
      phone.disk.databases = databases
      phone.disk.files = stored
    },

    notice(isConnected: boolean) {
      if (isOnline() !== isConnected) {
        store().dispatch(AppActions.checkInternetConnection(isConnected))
      }
    },

    async signIn(refreshToken: string) {
      await credentials.set(GlobalConstants.REFRESH_TOKEN, refreshToken)
      const url = `${Constants.BASE_URL}oauth?refresh_token=${refreshToken}`
      await http.send({ method: 'GET', url })
      store().dispatch(AppActions.signInSuccess())
    },
  }
}

export type App = ReturnType<typeof startApp>
