import { credentials } from '#/platform/credentials'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { UserActions } from '#/state/user'

import { allNotifications } from './sync/uploads'
import { startTestApp, type TestApp } from './testApp'

let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
})
afterAll(() => app.stop())

async function signIn() {
  await app.signIn()
  await app.send(UserActions.getUserProfile())
  app.store.dispatch(AppActions.signInSuccess())
}

const isSignedIn = () => app.store.getState().app.signedIn
const profile = {
  client: { notifications: allNotifications },
  mother: { name: 'Nora', analyticsOptout: true },
}
const babies = [{ babyId: 'mia', name: 'Mia', birthday: '2026-01-01' }]

test.each([
  UserActions.getUserProfile(),
  UserActions.addProfile(profile),
  UserActions.addBabyName({ babies: { babies } }),
])('a session lost during $type signs her out, and her name is kept', async (request) => {
  await keyValueStore.removeItem(GlobalConstants.USER_LAST_LOGGEDIN_EMAIL)
  await signIn()
  app.server.withdrawTokens()
  await app.send(request)
  expect(isSignedIn()).toBe(false)
  expect(await keyValueStore.getItem(GlobalConstants.USER_LAST_LOGGEDIN_EMAIL)).toBe(
    app.server.store.get('accounts', 'nora')?.email,
  )
})

test.each([
  ['is gone', () => Promise.resolve(null), false],
  ['can not be read now', () => Promise.reject(new Error('locked')), true],
])('an expired session whose token %s', async (_case, read, staysSignedIn) => {
  await signIn()
  app.server.expireSessions()
  jest.spyOn(credentials, 'get').mockImplementationOnce(read)
  await app.send(UserActions.getUserProfile())
  expect(isSignedIn()).toBe(staysSignedIn)
})

test('a wrong password is no lost session', async () => {
  await signIn()
  await app.send(UserActions.getLogin('nobody', 'wrong'))
  expect(isSignedIn()).toBe(true)
})
