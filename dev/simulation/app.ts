/**
 * The app on one simulated phone; screens/ stands in for its screens. It is run anew for each start
 * (see bundle.ts).
 */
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
import { notifications } from '#/platform/notifications'
import { service } from '#/platform/notifications/index.test-twin'
import { storeAnswer } from '#/platform/permissions/storedAnswers'
import { random } from '#/platform/random'
import { startMilkAlerts } from '#/services/milk'
import { startOutbox } from '#/services/sync/outbox'
import { Constants, GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { readRecords } from '#/storage/reads'

import * as entries from './screens/entries'
import * as family from './screens/family'
import * as imports from './screens/imports'
import { openStatistics, refresh, startDashboard } from './screens/lists'
import * as milk from './screens/milk'
import * as pumps from './screens/pumps'
import { isOnline, store } from './screens/shared'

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
  const { send } = http
  http.send = (request) => phone.exchange(request, () => send({ ...request, timeout: undefined }))
  endsWithApp(http, ['send'])
  endsWithApp(keyValueStore, ['getItem', 'setItem', 'removeItem', 'multiSet', 'multiRemove'])
  endsWithApp(credentials, ['get', 'set', 'remove'])
  endsWithApp(files, ['exists', 'read', 'write', 'copy', 'remove'])
  endsWithApp(notifications, ['schedule', 'cancel'])

  startOutbox(store())
  startMilkAlerts(store())
  startDashboard()

  return {
    ...entries,
    ...milk,
    ...family,
    ...imports,
    ...pumps,
    refresh,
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
