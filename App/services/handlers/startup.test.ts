/*
 * Runs the startup request against a test server that fails in different ways, and checks that the
 * app begins regardless. All tests share one app and store, so state set by one is still there for
 * the next.
 */
import { AppActions } from '#/state/app'
import { StartupActions } from '#/state/startup'

import { startTestApp, type TestApp } from '../testApp'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
})
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

test.each([
  ['no reply', { reply: 'vanish' }, true],
  ['an error of the server', { reply: { status: 500 } }, true],
  ["a hotel's sign-in page", { reply: { status: 200, body: '<html>Welcome' } }, true],
  ['a server under maintenance', { reply: { status: 503 } }, false],
] as const)('%s: the app begins with what it knows', async (_what, fault, isReported) => {
  const { remoteConfig } = app.store.getState()
  // Clears what an earlier row left behind; otherwise the maintenance row, which expects false,
  // would find true.
  app.store.dispatch(AppActions.serverNotRespondStatus(false))
  app.server.faults.add(fault)
  await app.send(StartupActions.startup())
  expect(app.store.getState().remoteConfig).toEqual(remoteConfig)
  expect(app.store.getState().app).toMatchObject({
    isServerNotRespond: isReported,
    rehydrated: true,
  })
})

test('a signed-in user is let in as well', async () => {
  app.store.dispatch(AppActions.signInSuccess())
  app.server.faults.add({ reply: 'vanish' })
  await app.send(StartupActions.startup())
  expect(app.store.getState().nav.loadHomeScreenSuccess).toBe(false)
})
