/** From the provider's answer into the app, with the local server and a phone that others have used. */
import { setTimeout as wait } from 'node:timers/promises'

import { files } from '#/platform/database/index.test-twin'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { signInService } from '#/platform/signIn'
import { downloadMilk } from '#/services/sync/milk'
import { startOutbox } from '#/services/sync/outbox'
import { startTestApp, type TestApp } from '#/services/testApp'
import { Constants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { UserActions } from '#/state/user'
import { changeContainer } from '#/storage/freezer'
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

/** The person goes through the provider's pages at once. */
function beginAs(account: string) {
  const idToken = app.server.idTokenOf(account)
  jest
    .spyOn(signInService, 'signIn')
    .mockResolvedValueOnce({ kind: 'signedIn', idToken, refreshToken: 'refresh' })
  const leaving = new AbortController()
  return { giveUp: () => leaving.abort(), ending: signIn(app.store, leaving.signal) }
}

function signInAs(account: string): Promise<SignInEnding> {
  app.store.dispatch(AppActions.loggedOut())
  return beginAs(account).ending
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

test('milk that a caregiver has thawed offline is thawed for the mother, though others used the phone since', async () => {
  const { server, store } = app
  const frozen = {
    ...{ id: 'bag', trackingMethod: 2, createdFrom: '', amount: 100, unit: 'ml' },
    ...{ containerType: 2, number: 7, location: 2, tray: 1, movedAt: '', isExpired: false },
    ...{ trackAt: '2026-03-01T03:00:00Z', expireAt: '2099-01-01T03:00:00Z' },
    ...{ isConsumed: false, consumedBy: '', consumedAt: '' },
  }
  server.store.put('milkContainers', { ...frozen, memberId: 'nora', familyId: 'nora' })
  await signInAs('jonas')
  await app.send(UserActions.caregiverFamilyInfo())
  await downloadMilk(store.dispatch)
  const thawed = { location: 1, movedAt: '2026-03-02T03:00:00Z', expireAt: '2026-03-03T03:00:00Z' }
  expect(await changeContainer('bag', thawed)).toBeUndefined()

  await signInAs('leyla')
  await signInAs('jonas')
  app.setOnline(true)
  const stop = startOutbox(store)
  const isThawed = () => server.store.get('milkContainers', 'bag')?.location === 1
  for (let tries = 0; tries < 100 && !isThawed(); tries += 1) await wait(20)
  stop()
  app.setOnline(false)
  expect(server.store.get('milkContainers', 'bag')).toMatchObject(thawed)
  expect(await readRecords('VirtualFreezerSchema', { id: 'bag' })).toMatchObject([thawed])
})

test('nobody enters over data that can not be deleted', async () => {
  await signInAs('nora')
  await logNappy('of nora', 'nora')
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
  setDeviceLocale({ languages: ['en-Latn-US'] })
  expect(await signInAs('mira')).toBe('incompleteProfile')
  expect(app.server.store.get('accounts', 'mira')?.mother.market).toBe('LINC_B2C')
  expect(await readRecords('Tracking')).toEqual([])
  expect(app.store.getState().user.userProfile?.mother?.name).toBe('Mira')
  expect(isSignedIn()).toBe(false)
})

describe('the session is that of whoever has just signed in', () => {
  const lateness = 400
  const isSent = (request: string) => async () => {
    while (app.requests().at(-1) !== request) await wait(5)
  }
  const exchange = 'GET oauth'

  /** By then the answer that was late would have arrived. */
  async function expectSessionOf(name: string) {
    await wait(lateness)
    const { data } = await http.send({ method: 'GET', url: `${Constants.BASE_URL}rest/profile` })
    expect(data).toMatchObject({ mother: { name } })
    expect(app.store.getState().user.userProfile?.mother?.name).toBe(name)
  }

  test.each<[what: string, slow: string, moment: () => Promise<void>]>([
    ['gets its session', 'GET /api/oauth', isSent(exchange)],
    ['loads its profile', 'GET /api/rest/profile', isSent('GET rest/profile')],
    ['clears the phone', 'nothing', () => app.until(({ home }) => home.onStopIntervals === true)],
  ])('and not of one that was given up as it %s', async (_what, matching, moment) => {
    await signInAs('nora')
    await logNappy('of nora', 'nora')
    app.store.dispatch(AppActions.loggedOut())
    app.server.faults.add({ matching, times: 1, delay: lateness })
    const leyla = beginAs('leyla')
    await moment()
    leyla.giveUp()

    expect(await signInAs('nora')).toBe('signedIn')
    expect(await leyla.ending).toBe('cancelled')
    await expectSessionOf('Nora')
    expect(await readRecords('Tracking')).toMatchObject([{ id: 'of nora', isSync: false }])
  })

  test("and not of the one before, whose renewal was under way, nor gets that one's requests", async () => {
    await signInAs('nora')
    app.server.expireSessions()
    app.server.faults.add({ matching: 'GET /api/oauth', times: 1, delay: lateness })
    const request = app.send(UserActions.addMarket({ market: 'of nora' }))
    await isSent(exchange)()
    expect(await signInAs('leyla')).toBe('signedIn')
    expect(await request).toEqual({ kind: 'unanswered' })
    await expectSessionOf('Leyla')
    expect(app.server.store.get('accounts', 'leyla')?.mother.market).not.toBe('of nora')
  })
})
