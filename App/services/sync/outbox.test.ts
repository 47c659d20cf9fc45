import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'

import { replaceClock } from '#/platform/clock'
import { http } from '#/platform/http'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { addBaby, saveAllBabies } from '#/storage/babies'
import { readRecords } from '#/storage/reads'
import { type StoredChanges } from '#/storage/records'
import { createTrackedItem, updateTrackingItem } from '#/storage/trackings'

import { startTestApp, type TestApp } from '../testApp'

import { startOutbox } from './outbox'
import { keepPicture } from './pictures'

const photo = 'data:image/jpeg;base64,/9j/4AAQSkZJRg=='

let app: TestApp
let babyId: string
let stop: () => void

const connect = (isConnected: boolean) =>
  app.store.dispatch(AppActions.checkInternetConnection(isConnected))

const entry = (changes: Partial<StoredChanges['Tracking']> = {}) => ({
  id: randomUUID(),
  babyId,
  trackingType: 4,
  trackAt: '2026-02-01T03:00:00+01:00',
  batchType: 1,
  userId: 'nora@example.com',
  ...changes,
})

const isSent = async (id: string) => (await readRecords('Tracking', { id }))[0]?.isSync
const onServer = (id: string) => app.server.store.get('trackings', id)

/** Until every request has its answer, and none follows from it. */
async function rest() {
  const { results } = jest.mocked(http.send).mock
  let ended = -1
  while (results.length > ended) {
    ended = results.length
    await Promise.all(results.map(({ value }) => value))
    await wait(50)
  }
}

beforeAll(async () => {
  app = await startTestApp()
  await app.signIn()
  app.store.dispatch(AppActions.signInSuccess())
  await app.send(UserActions.getUserProfile())
  const babies = app.server.store.all('babies').filter(({ memberId }) => memberId === 'nora')
  const username = 'nora@example.com'
  await saveAllBabies(
    null,
    babies.map(({ babyId, name, birthday }) => ({ babyId, name, birthday, username })),
  )
  babyId = babies.find(({ name }) => name === 'Ida')!.id
})
beforeEach(async () => {
  connect(false)
  stop = startOutbox(app.store)
  await app.signIn()
})
afterEach(async () => {
  app.server.faults.clear()
  await rest()
  stop()
})
afterAll(() => app.stop())

test('what was made offline goes out in order when the network returns', async () => {
  const picture = randomUUID()
  await keepPicture('entry', picture, { uri: photo })
  const baby = { babyId: randomUUID(), name: 'Max', birthday: '2026-01-01' }
  await addBaby({ ...baby, username: 'nora@example.com', image: { uri: photo } })
  const gone = entry()
  await createTrackedItem({ ...gone, isDeleted: true })
  await createTrackedItem(entry({ picture }))
  await createTrackedItem(entry({ isMother: true, trackingType: 1, babyId: '' }))
  await app.send(UserActions.switchBaby(baby.babyId))
  expect(app.requests()).toEqual([])

  connect(true)
  await rest()
  expect(app.requests().filter((request) => !request.startsWith('GET'))).toEqual([
    'POST rest/babies',
    `POST rest/profile/baby/${baby.babyId}`,
    'POST rest/mother/tracking',
    'POST rest/tracking',
    `DELETE rest/tracking/${gone.id}/baby/${babyId}`,
    `POST rest/tracking/picture/${picture}`,
    `POST rest/baby/picture/${baby.babyId}`,
  ])
  // The server never had the deleted one: it is gone all the same.
  expect(await readRecords('Tracking', { id: gone.id })).toEqual([])
})

test('an entry that the server refuses holds back nothing, and rests before it is sent again', async () => {
  const [good, bad, other] = [entry(), entry(), entry()]
  app.server.faults.add({ matching: bad.id, reply: { status: 500 } })
  for (const each of [good, bad, other]) await createTrackedItem(each)
  connect(true)
  await rest()
  expect(await Promise.all([good, bad, other].map(({ id }) => isSent(id)))).toEqual([
    true,
    false,
    true,
  ])

  app.server.faults.clear()
  const tries = app.requests().length
  app.store.dispatch(HomeActions.getArticlesSuccess({ items: [] }))
  await rest()
  expect(app.requests()).toHaveLength(tries)

  const later = Date.now() + 11 * 60_000
  const restoreClock = replaceClock(() => later)
  app.store.dispatch(HomeActions.getArticlesSuccess({ items: [] }))
  await rest()
  restoreClock()
  expect(await isSent(bad.id)).toBe(true)
})

test('a server that stumbles over everything is left alone for a while, and nothing waits for good', async () => {
  const entries = Array.from({ length: 7 }, () => entry())
  for (const each of entries) await createTrackedItem(each)
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: { status: 500 } })
  await rest()
  connect(true)
  await rest()
  // All of them together, and then the first few one by one.
  expect(app.requests()).toEqual(Array(6).fill('POST rest/tracking'))

  app.server.faults.clear()
  app.store.dispatch(HomeActions.getArticlesSuccess({ items: [] }))
  await rest()
  const sent = await Promise.all(entries.map(({ id }) => isSent(id)))
  expect(sent).toEqual([false, false, false, false, false, true, true])
})

test('a switch of baby that the server stumbles over holds back nothing, and goes again', async () => {
  const babies = app.server.store.all('babies').filter(({ memberId }) => memberId === 'nora')
  const current = () => app.server.store.get('accounts', 'nora')?.mother.currentBabyClientId
  const other = babies.find(({ id }) => id !== current())!.id
  app.server.faults.add({ matching: `POST /api/rest/profile/baby/`, reply: { status: 500 } })
  await app.send(UserActions.switchBaby(other))
  const nappy = entry()
  await createTrackedItem(nappy)
  connect(true)
  await rest()
  expect(await isSent(nappy.id)).toBe(true)
  expect(current()).not.toBe(other)

  app.server.faults.clear()
  app.store.dispatch(HomeActions.getArticlesSuccess({ items: [] }))
  await rest()
  expect(current()).toBe(other)
})

test('an entry that is changed on its way goes once more', async () => {
  const changed = entry()
  await createTrackedItem(changed)
  app.server.faults.add({ matching: changed.id, times: 1, delay: 100 })
  connect(true)
  await wait(50)
  await updateTrackingItem({ id: changed.id, batchType: 3 })
  expect(await isSent(changed.id)).toBe(false)
  await rest()
  await wait(60)
  await rest()
  expect(onServer(changed.id)).toMatchObject({ batchType: 3 })
  expect(await isSent(changed.id)).toBe(true)
})

test('what another account has left stays where it is', async () => {
  const foreign = entry({ userId: 'jonas@example.com' })
  await createTrackedItem(foreign)
  connect(true)
  await rest()
  expect(onServer(foreign.id)).toBeUndefined()
})
