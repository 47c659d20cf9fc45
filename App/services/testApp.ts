/** For tests: the store with its request handlers and the local server that they talk to. */
import { type Action } from '@reduxjs/toolkit'

import { credentials } from '#/platform/credentials'
import { http } from '#/platform/http'
import { openPageOf } from '#/platform/http/index.test-twin'
import { restartApp } from '#/platform/restart'
import { Constants, GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { createAppStore } from '#/state/createAppStore'
import { HomeActions } from '#/state/home'
import { reducers } from '#/state/reducers'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'

import { type ServerOptions, startServer } from '../../dev/server/server'
import { keepBabies } from './babies/keepBabies'
import { keepProfile } from './profile'
import { sendRequest } from './requests'
import { root } from './root'

export async function startTestApp(options: Pick<ServerOptions, 'temper' | 'sampleDays'> = {}) {
  const server = await startServer({ sampleDays: 2, appFolder: 'dev/server', ...options })
  openPageOf(server.address)
  const { store, running } = createAppStore(reducers, root)
  const sent = jest.spyOn(http, 'send')
  const log = jest.spyOn(console, 'log').mockImplementation(() => {})

  /** Resolves as soon as the state is like that. */
  const until = (isReached: (state: RootState) => boolean) =>
    new Promise<void>((resolve) => {
      const look = () => {
        if (!isReached(store.getState())) return
        stop()
        resolve()
      }
      const stop = store.subscribe(look)
      look()
    })
  await until(({ remoteConfig }) => remoteConfig.interfaceUrls !== undefined)

  return {
    server,
    store,
    until,

    /** A fresh session of a sample account, as after its sign-in. */
    async signIn(account = 'nora') {
      const { refreshToken } = server.signIn(account)
      await credentials.set(GlobalConstants.REFRESH_TOKEN, refreshToken)
      await http.send({
        method: 'GET',
        url: `${Constants.BASE_URL}oauth?refresh_token=${refreshToken}`,
      })
      sent.mockClear()
    },

    setOnline: (isOnline: boolean) =>
      void store.dispatch(AppActions.checkInternetConnection(isOnline)),

    /** The id that the server has for a baby of the samples. */
    babyIdOf: (name: string) =>
      server.store.all('babies').find((baby) => baby.name === name)?.id ?? '',

    /** The next request that matches gets this reply in place of the server's own. */
    answerOnce: (matching: string, body: object | string, status = 200) =>
      server.faults.add({ matching, times: 1, reply: { status, body } }),

    send: <Type extends Parameters<typeof sendRequest>[1]['type']>(request: Action<Type>) =>
      sendRequest<Type>(store.dispatch, request),

    /** What went to the server since the sign-in, without the queries: "GET rest/profile". */
    requests: () =>
      sent.mock.calls.map(([{ method, url }]) => {
        const { pathname } = new URL(url, server.address)
        return `${method} ${pathname.replace('/api/', '')}`
      }),

    async stop() {
      running.cancel()
      sent.mockRestore()
      log.mockRestore()
      await server.close()
      // The store writes what is left, and no timer keeps the test's process from ending.
      await restartApp()
    },
  }
}

export type TestApp = Awaited<ReturnType<typeof startTestApp>>

/** As the app leaves a sign-in: online, with the profile and the babies stored and one baby selected. */
export async function enterAs(app: TestApp, account = 'nora'): Promise<void> {
  await app.signIn(account)
  await app.send(UserActions.getUserProfile())
  await keepProfile(app.store.getState())
  await app.send(HomeActions.getMyBabies())
  await keepBabies(app.store, app.store.getState().home.babies ?? [])
  app.store.dispatch(AppActions.signInSuccess())
  app.setOnline(true)
}
