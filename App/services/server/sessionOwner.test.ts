/** Nora is signed in, and a page in a web view has made the phone's session that of Leyla. */
import { randomUUID } from 'node:crypto'

import { waitFor } from '@testing-library/react-native'

import { credentials } from '#/platform/credentials'
import { http } from '#/platform/http'
import { notePage } from '#/platform/webView/pageCount'
import { Constants, GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { deleteAllData, getMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

import { startOutbox } from '../sync'
import { enterAs, startTestApp, type TestApp } from '../testApp'

let app: TestApp
let strangersToken: string
const profilesInStore = new Set<string | null | undefined>()

beforeAll(async () => {
  app = await startTestApp()
  app.store.subscribe(() =>
    profilesInStore.add(app.store.getState().user.userProfile?.mother?.name),
  )
})
beforeEach(async () => {
  app.store.dispatch(AppActions.loggedOut())
  await deleteAllData()
  await enterAs(app, 'nora')
  profilesInStore.clear()
  strangersToken = app.server.signIn('leyla').refreshToken
  const url = `${Constants.BASE_URL}oauth?refresh_token=${strangersToken}`
  await http.send({ method: 'GET', url })
  jest.mocked(http.send).mockClear()
})
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const leave = () => {
  app.store.dispatch(AppActions.checkAppState('background'))
  app.store.dispatch(AppActions.checkAppState('active'))
}

const nappy = () => ({
  id: randomUUID(),
  babyId: app.babyIdOf('Ida'),
  trackingType: 4,
  trackAt: '2026-03-01T03:00:00+01:00',
  batchType: 1,
})

test.each([
  ['the page has loaded', notePage],
  ['she has been away', leave],
])('once %s, all that is asked or sent waits for her own session', async (_when, happen) => {
  happen()
  const entry = nappy()
  await saveLocal('Tracking', [{ ...entry, userId: 'nora@example.com' }])
  const stopOutbox = startOutbox(app.store)
  const babies = await app.send(HomeActions.getMyBabies())
  expect(babies).toMatchObject({ answer: { babies: [{ memberId: 'nora' }, { memberId: 'nora' }] } })
  await waitFor(async () =>
    expect(await readRecords('Tracking', { id: entry.id })).toMatchObject([{ isSync: true }]),
  )
  stopOutbox()
  expect(app.server.store.get('trackings', entry.id)?.memberId).toBe('nora')
  expect(app.requests().slice(0, 3)).toEqual(['GET rest/profile', 'GET oauth', 'GET rest/profile'])
  expect(app.requests().filter((request) => request === 'GET rest/profile')).toHaveLength(2)
})

test("a profile that isn't hers is never shown, and her own takes its place", async () => {
  const outcome = await app.send(UserActions.getUserProfile())
  expect(outcome).toMatchObject({ kind: 'success', answer: { mother: { name: 'Nora' } } })
  expect([...profilesInStore]).toEqual(['Nora'])
})

test("she is signed out if the phone's token opens the stranger's session too", async () => {
  await credentials.set(GlobalConstants.REFRESH_TOKEN, strangersToken)
  notePage()
  const entry = nappy()
  expect(await app.send(HomeActions.trackingApi({ trackings: [entry] }))).toEqual({
    kind: 'unanswered',
  })
  expect(app.server.store.has('trackings', entry.id)).toBe(false)
  expect(app.store.getState().app.signedIn).toBe(false)
  expect([...profilesInStore]).toEqual(['Nora'])
  expect(await getMotherProfile()).toMatchObject({ mother: { name: 'Nora' } })
})

test('nothing is sent for as long as no profile tells whose session it is', async () => {
  notePage()
  app.server.faults.add({ matching: 'GET /api/rest/profile', reply: 'refuse' })
  const entry = nappy()
  const save = () => app.send(HomeActions.trackingApi({ trackings: [entry] }))
  expect(await save()).toEqual({ kind: 'unanswered' })
  expect(app.requests()).toEqual(['GET rest/profile'])
  app.server.faults.clear()
  expect(await save()).toMatchObject({ kind: 'success' })
  expect(app.server.store.get('trackings', entry.id)?.memberId).toBe('nora')
})
