/** From the provider's answer into the app, with the local server and a phone that others have used. */
import { files } from '#/platform/database/index.test-twin'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { startTestApp, type TestApp } from '#/services/testApp'
import { AppActions } from '#/state/app'
import { deleteAllData, getMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

import { signIn, type SignInEnding } from './signIn'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
})
beforeEach(async () => {
  await deleteAllData()
  app.store.dispatch(AppActions.loggedOut())
})
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

async function signInAs(account: string, incompleteProfile = false): Promise<SignInEnding> {
  // The session comes with the first renewal, for which the token has to be stored by then.
  await http.clearCookies()
  const { refreshToken: refresh_token } = app.server.signIn(account)
  const body = { refresh_token, idp: 'local', incompleteProfile }
  app.server.faults.add({ matching: 'oauth?id_token=id&', reply: { status: 200, body } })
  const ending = await signIn(app.store, new AbortController().signal)
  app.server.faults.clear()
  return ending
}

const isSignedIn = () => app.store.getState().app.signedIn
const usernameOf = (account: string) => app.server.store.get('accounts', account)!.email

/** An entry that the server doesn't have yet. */
const logNappy = (id: string, account: string) =>
  saveLocal('Tracking', [
    { id, trackingType: 4, trackAt: '2026-03-01T03:00:00+01:00', userId: usernameOf(account) },
  ])

test('an account finds what it left on the phone, and nothing of anybody else', async () => {
  expect(await signInAs('nora')).toBe('signedIn')
  expect(isSignedIn()).toBe(true)
  expect(await keyValueStore.getItem('refresh_password')).toBe('local')
  expect(await keyValueStore.getItem('selected_locale')).toBe('en_GB')
  await logNappy('of nora', 'nora')

  await signInAs('nora')
  expect(await readRecords('Tracking')).toMatchObject([{ id: 'of nora' }])
  await signInAs('leyla')
  expect(await readRecords('Tracking')).toEqual([])
  expect(await getMotherProfile()).toMatchObject({ username: usernameOf('leyla'), isSync: true })
  expect(app.store.getState().user.userProfile?.mother?.name).toBe('Leyla')
  await signInAs('nora')
  expect(await readRecords('Tracking')).toMatchObject([{ id: 'of nora', isSync: false }])
})

test('nobody enters over data that can not be deleted', async () => {
  await signInAs('nora')
  await logNappy('of nora', 'nora')
  app.store.dispatch(AppActions.loggedOut())
  const file = files.get('records.db')!
  file.run(`CREATE TRIGGER stuck BEFORE DELETE ON "Tracking" BEGIN SELECT RAISE(ABORT, ''); END`)
  const log = jest.spyOn(console, 'warn').mockImplementation(() => {})
  expect(await signInAs('leyla')).toBe('failed')
  expect(isSignedIn()).toBe(false)
  expect(app.store.getState().home.onStopIntervals).toBe(false)

  file.run('DROP TRIGGER stuck')
  log.mockRestore()
  expect(await signInAs('leyla')).toBe('signedIn')
  expect(await readRecords('Tracking')).toEqual([])
})

test('a new account gets the market of the phone, and a phone without the account before', async () => {
  await signInAs('nora')
  await logNappy('of nora', 'nora')
  app.store.dispatch(AppActions.loggedOut())
  setDeviceLocale({ languages: ['en-Latn-US'] })
  expect(await signInAs('mira', true)).toBe('incompleteProfile')
  expect(app.server.store.get('accounts', 'mira')?.mother.market).toBe('LINC_B2C')
  expect(await readRecords('Tracking')).toEqual([])
  expect(app.store.getState().user.userProfile?.mother?.name).toBe('Mira')
  expect(isSignedIn()).toBe(false)
})
