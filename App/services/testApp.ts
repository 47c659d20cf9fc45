/** For tests: the store with its request handlers, and the local server that they talk to. */
import { credentials } from '#/platform/credentials'
import { http } from '#/platform/http'
import { openPageOf } from '#/platform/http/index.test-twin'
import { GlobalConstants } from '#/shell/constants'
import { createAppStore } from '#/state/createAppStore'
import { reducers } from '#/state/reducers'
import { StartupActions } from '#/state/startup'

import { startServer } from '../../dev/server/server'
import { sendRequest } from './requests'
import { root } from './root'

export async function startTestApp() {
  const server = await startServer({ sampleDays: 2, appFolder: 'dev/server' })
  openPageOf(server.address)
  const { store, running } = createAppStore(reducers, root)
  const outcome = await sendRequest(store.dispatch, StartupActions.startup())
  return { server, store, outcome }
}
