import { waitFor } from '@testing-library/react-native'

import { now, replaceClock } from '#/platform/clock'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { forgetAccount } from '#/state/reducers'
import { UserActions } from '#/state/user'
import { saveAllBabies } from '#/storage/babies'
import { getDownloaded } from '#/storage/downloads'
import { orThrow } from '#/storage/failure'
import { saveAllCaregiver } from '#/storage/family'
import { deleteAllData } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { removeForGood, saveLocal } from '#/storage/writes'

import { keepProfile } from '../profile'
import { sendInBackground } from '../requests'
import { startTestApp, type TestApp } from '../testApp'

import { downloadFromServer } from './download'

let app: TestApp

const download = () => downloadFromServer(app.store.dispatch).whole
const ids = (records: readonly { id: string }[]) => records.map(({ id }) => id).sort()
const entries = () => readRecords('Tracking')
const milk = () => readRecords('VirtualFreezerSchema')
const babies = () => app.server.store.all('babies').filter(({ memberId }) => memberId === 'nora')
const entriesOnServer = () =>
  app.server.store
    .all('trackings')
    .filter(({ babyId, memberId, isMother }) =>
      isMother ? memberId === 'nora' : babies().some(({ id }) => id === babyId),
    )

const lists = { entries: 'rest/tracking?', milk: 'rest/virtualFreezer?' }
const answer = (list: string, body: object) =>
  app.server.faults.add({ matching: `GET /api/${list}`, reply: { status: 200, body } })
const queries = (list: string) =>
  jest
    .mocked(http.send)
    .mock.calls.filter(([{ url }]) => url.includes(list))
    .map(([{ url }]) => Object.fromEntries(new URL(url, app.server.address).searchParams))

const trackAt = '2026-03-01T10:00:00+01:00'
const pumping = { id: 'pumping', trackingType: 2, trackAt }
const bag = { id: 'bag', trackAt, location: 2, tray: 1, containerType: 2, number: 7 }

async function loadFamily() {
  await app.send(UserActions.getCareGivers())
  const caregivers = app.store.getState().user.getCareGiversResponse ?? []
  const self = { id: 'nora', memberId: 'nora', owner: true, status: 1 }
  expect(await saveAllCaregiver(null, [self, ...caregivers])).toBeUndefined()
}

beforeAll(async () => {
  app = await startTestApp({ temper: 'bare', sampleDays: 20 })
})
beforeEach(async () => {
  app.server.faults.clear()
  await deleteAllData()
  await app.signIn()
  await app.send(UserActions.getUserProfile())
  await keepProfile(app.store.getState())
  await app.send(HomeActions.getMyBabies())
  const { home, user } = app.store.getState()
  const username = user.userProfile!.mother!.username
  const listed = home.babies!.map((baby) => ({ ...baby, username }))
  expect(await saveAllBabies(null, listed)).toBeUndefined()
})
afterAll(() => app.stop())

test("a new phone gets the whole family's history, and gets it once", async () => {
  await loadFamily()
  expect(await download()).toBe(true)
  expect(entriesOnServer().length).toBeGreaterThan(200)
  expect(ids(await entries())).toEqual(ids(entriesOnServer()))

  jest.mocked(http.send).mockClear()
  const nextMonth = now() + 30 * 24 * 60 * 60_000
  const restoreClock = replaceClock(() => nextMonth)
  await download().finally(restoreClock)
  const asked = [...queries(lists.entries), ...queries('deleted')]
  expect(asked.length).toBeGreaterThan(1)
  for (const { startDate, memberIds = '' } of asked) {
    expect(startDate).toBeDefined()
    expect(memberIds.split(',')).toEqual(expect.arrayContaining(['nora', 'jonas']))
  }
})

test("the family's newest entries reach a phone whose clock is two days slow", async () => {
  await loadFamily()
  await download()
  const today = new Date(now()).toISOString().replace(/\.\d+/, '')
  const entry = { babyId: babies()[0]!.id, memberId: 'jonas', trackingType: 4, trackAt: today }
  app.server.store.put('trackings', { id: 'of today', ...entry, createdAt: today })
  const twoDaysAgo = now() - 2 * 24 * 60 * 60_000
  const restoreClock = replaceClock(() => twoDaysAgo)
  await download().finally(restoreClock)
  expect(ids(await entries())).toContain('of today')
})

test('the history holds what those have written who are no longer in the family', async () => {
  await download()
  expect(new Set((await entries()).map(({ memberId }) => memberId))).toContain('jonas')
  expect(ids(await entries())).toEqual(ids(entriesOnServer()))
})

test('a history is not noted as read when the phone was wiped on the way', async () => {
  app.server.faults.add({ matching: 'babyId=', delay: 500, times: 1 })
  const downloading = download()
  await waitFor(() => expect(queries('babyId=')).not.toEqual([]), { timeout: 30_000 })
  await orThrow(deleteAllData())
  await downloading
  expect((await getDownloaded()).histories).toEqual([])
})

test('answers that arrive after another account has taken over are not kept', async () => {
  app.server.faults.add({ matching: 'GET /api/', delay: 300 })
  jest.mocked(http.send).mockClear()
  const requests = [
    sendInBackground(app.store.dispatch, HomeActions.getTrackingApi('', '', '', 1, 100)),
    app.send(UserActions.getCareGivers()),
  ]
  await orThrow(deleteAllData())
  app.store.dispatch(forgetAccount())
  await Promise.all([...requests, ...jest.mocked(http.send).mock.results.map(({ value }) => value)])
  expect(await entries()).toEqual([])
  expect(app.store.getState().user.getCareGiversResponse).toBeUndefined()
})

test('a stock of several pages stays whole, and only what the server no longer lists goes', async () => {
  const sample = app.server.store.all('milkContainers').find(({ familyId }) => familyId === 'nora')
  const inStock = { ...sample!, isConsumed: false }
  for (let number = 0; number < 137; number++) {
    app.server.store.put('milkContainers', { ...inStock, id: `bag ${number}`, number })
  }
  await download()
  app.server.store.remove('milkContainers', 'bag 5')
  await download()
  expect(ids(await milk()).filter((id) => id.startsWith('bag '))).toHaveLength(136)
})

test.each([
  ['fails', { status: 500 }],
  ['lacks its items', { status: 200, body: {} }],
])(
  'a list that %s stops no other, removes nothing and is asked for again',
  async (_case, reply) => {
    await loadFamily()
    app.server.faults.add({ matching: `GET /api/${lists.entries}`, reply })
    app.server.faults.add({ matching: 'deleted', reply })
    expect(await download()).toBe(false)
    expect((await getDownloaded()).wholeAt).toBe(0)
    const stock = ids(await milk())
    expect(stock).not.toEqual([])

    app.server.faults.clear()
    app.server.faults.add({ matching: `GET /api/${lists.milk}`, reply })
    expect(await download()).toBe(false)
    expect(ids(await milk())).toEqual(expect.arrayContaining(stock))
    expect(ids(await entries())).toEqual(ids(entriesOnServer()))
  },
)

test('a malformed member costs that member, and at most its record', async () => {
  answer(lists.entries, {
    items: [
      { ...pumping, inventory: {}, remark: {}, amountTotal: 90, durationTotal: 'long' },
      { ...pumping, id: 'with odd milk', inventory: { ...bag, isConsumed: true, unit: [] } },
      { ...pumping, id: 'without its time', trackAt: {} },
    ],
  })
  expect(await download()).toBe(true)
  expect(await readRecords('Tracking', { isMother: false })).toMatchObject([
    { id: 'pumping', remark: '', amountTotal: 90, durationTotal: 0 },
    { id: 'with odd milk' },
  ])
})

test.each([undefined, null])('an entry with the inventory %s keeps its container', async (none) => {
  const bottle = { ...pumping, id: 'bottle', trackingType: 3 }
  answer(lists.milk, { items: [] })
  answer(lists.entries, { items: [{ ...bottle, inventory: { ...bag, isConsumed: true } }] })
  await download()
  app.server.faults.clear()
  answer(lists.milk, { items: [] })
  answer(lists.entries, { items: [{ ...bottle, inventory: none }] })
  await download()
  expect(await readRecords('Tracking', { id: 'bottle' })).toMatchObject([{ inventory: bag }])
})

test('an entry that the server lists again after its deletion comes back', async () => {
  await removeForGood('Tracking', ['pumping'])
  answer(lists.entries, { items: [pumping] })
  answer('rest/tracking/deleted', { items: [pumping] })
  await download()
  expect(ids(await entries())).toContain('pumping')
})

test('the units follow a downloaded profile, unless a change of them is unsent', async () => {
  const stored = () => keyValueStore.getItem(GlobalConstants.UNITS)
  const mother = app.store.getState().user.userProfile!.mother!
  expect(await stored()).toBe(mother.units)

  const changed = { ...mother, units: 'imperial' }
  await saveLocal('UserMotherProfile', [{ username: mother.username!, mother: changed }])
  await keepProfile(app.store.getState())
  expect(await stored()).toBe('imperial')
})
