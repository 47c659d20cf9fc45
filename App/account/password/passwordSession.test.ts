/** The password login and sign-up against the local server. */
import { credentials } from '#/platform/credentials'
import { startTestApp, type TestApp } from '#/services/testApp'
import { AppActions } from '#/state/app'
import { getMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

import { subscriber } from '../../../dev/server/accounts'
import { logIn } from './logIn'
import { signUp } from './signUp'

/**
 * One app and one server serve all the tests, so accounts and first logins carry over from one
 * test to the next.
 */
let app: TestApp

beforeAll(async () => {
  app = await startTestApp()
})
// Faults and the session are the state that is reset in between; an unused fault would otherwise
// hit a later test.
afterEach(() => {
  app.server.faults.clear()
  app.store.dispatch(AppActions.loggedOut())
})
afterAll(() => app.stop())

/**
 * Nothing aborts this signal, so each attempt runs to its own end.
 */
const { signal } = new AbortController()
const logInAs = (email: string, password = 'sample', isSubscriber = false) =>
  logIn(app.store, { email, password, isSubscriber }, signal)
/**
 * The default keeps to the rules for new passwords, yet isn't the password of the accounts that
 * exist, which is 'sample'.
 */
const signUpAs = (email: string, password = 'secret123') =>
  signUp(app.store, { email, password, isOptedInForEmail: false }, signal)

test('a login leaves nothing of the account before, and posts her own profile', async () => {
  await app.signIn('nora')
  await logInAs('nora@example.com')
  // logIn doesn't wait for the profile that it dispatches, so the test waits for the store before
  // it changes accounts.
  await app.until(({ user }) => user.isProfile === true)
  await app.signIn('nora')
  // A record of the first account, which must be gone once the second one logs in.
  await saveLocal('Tracking', [{ id: 'of nora', trackingType: 4, trackAt: '2026-03-01T03:00:00Z' }])
  const leyla = app.server.store.get('accounts', 'leyla')!
  // One setting is changed on the server alone. If the login posted anything but the profile it
  // had just received, the check on client below would fail.
  const client = { notifications: { ...leyla.client!.notifications, diaper: false } }
  app.server.store.put('accounts', { ...leyla, client })

  expect(await logInAs(leyla.email)).toBe('firstLogin')
  await app.until(({ user }) => user.isProfile === true)
  // The token belonged to the earlier sign-in, and openSession forgets it before it asks for the
  // login.
  expect(await credentials.get('refresh_token')).toBeNull()
  expect(await readRecords('Tracking')).toEqual([])
  expect(app.server.store.get('accounts', 'leyla')).toMatchObject({
    client,
    mother: { name: 'Leyla', osType: expect.any(String) },
  })

  // The same login now gets past the first-login check, since the address was noted the time
  // before.
  expect(await logInAs(leyla.email)).toBe('signedIn')
  expect(await getMotherProfile()).toMatchObject({ username: leyla.email })
  await app.until(({ user }) => user.isProfile === true)
})

// The attempts are functions because the table is built before beforeAll has set app.
test.each([
  ['a wrong password', () => logInAs('nora@example.com', 'wrong'), 'wrongLogin'],
  ['a subscriber with an account', () => logInAs('nora@example.com', 'a', true), 'emailTaken'],
  ['a free address', () => signUpAs('ada@example.com'), 'newAccount'],
  ['a subscriber’s address', () => signUpAs(subscriber), 'incompleteProfile'],
  ['a known address with its password', () => signUpAs('nora@example.com', 'sample'), 'signedIn'],
  ['a known address with another one', () => signUpAs('nora@example.com'), 'wrongLogin'],
])('%s ends as it should', async (_, attempt, ending) => {
  expect(await attempt()).toBe(ending)
})

// A refusal without a known reason and a request without an answer must stay apart: the first
// gives 'emailRefused', the second 'failed'.
test.each([
  ['refuse', 'emailRefused'],
  ['vanish', 'failed'],
] as const)('a check that meets "%s" owes nothing to the one before', async (reply, ending) => {
  // This refusal leaves its reasons in the store. Were they still there at the next check, the new
  // address would count as known and be logged in.
  await signUpAs('nora@example.com')
  app.server.faults.add({ matching: 'eva%40example.com', reply, times: 1 })
  expect(await signUpAs('eva@example.com')).toBe(ending)
})
