import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'

import { now, replaceClock } from '#/platform/clock'
import { http } from '#/platform/http'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { TimerActions } from '#/state/timer'
import { UserActions } from '#/state/user'
import { addBaby, deleteBabyFromDb, saveAllBabies } from '#/storage/babies'
import { saveDownloaded } from '#/storage/downloads'
import { getMotherProfile } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { type StoredChanges } from '#/storage/records'
import { createTrackedItem, updateTrackingItem } from '#/storage/trackings'

import { announceCatchUp } from '../catchUp'
import { switchToBaby } from '../babies/switchToBaby'
import { deleteEntry } from '../entries/deleteEntry'
import { keepProfile } from '../profile'
import { startTestApp, type TestApp } from '../testApp'

import { getBabySwitch } from './babySwitch'
import { startOutbox } from './outbox'
import { findPicture, keepPicture } from './pictures'
import { getUntoldRefusals } from './refusedEntries'

const photo = 'data:image/jpeg;base64,/9j/4AAQSkZJRg=='

let app: TestApp
let babyId: string
let stop: () => void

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
    // On a busy machine 50 milliseconds can pass without a turn of the app; fifty turns can't.
    for (let turn = 0; turn < 50; turn += 1) await wait(1)
  }
}

async function untilAsked(request: string) {
  while (!app.requests().some((each) => each.includes(request))) await wait(5)
}

async function passAfter(minutes: number) {
  const later = Date.now() + minutes * 60_000
  const restoreClock = replaceClock(() => later)
  app.store.dispatch(HomeActions.getArticlesSuccess({ items: [] }))
  await rest()
  restoreClock()
}

const otherBaby = () => {
  const current = app.server.store.get('accounts', 'nora')?.mother.currentBabyClientId
  const babies = app.server.store.all('babies')
  return babies.find(({ id, memberId }) => memberId === 'nora' && id !== current)!.id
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
  app.setOnline(false)
  stop = startOutbox(app.store)
  await app.signIn()
})
afterEach(async () => {
  app.server.faults.clear()
  await passAfter(10)
  stop()
})
afterAll(() => app.stop())

test('the photo of a corrected entry goes out as an update', async () => {
  const picture = randomUUID()
  await keepPicture('entry', picture, { uri: photo }, { isUpdate: true })
  await createTrackedItem(entry({ picture }))
  app.setOnline(true)
  await rest()
  expect(app.requests().filter((request) => request.endsWith(picture))).toEqual([
    `PUT rest/tracking/picture/${picture}`,
  ])
})

test('what was made offline goes out in order when the network returns', async () => {
  const picture = randomUUID()
  await keepPicture('entry', picture, { uri: photo })
  const baby = { babyId: randomUUID(), name: 'Max', birthday: '2026-01-01' }
  await keepPicture('baby', baby.babyId, { uri: photo })
  await addBaby({ ...baby, username: 'nora@example.com' })
  const gone = entry()
  await createTrackedItem({ ...gone, isDeleted: true })
  await createTrackedItem(entry({ picture }))
  await createTrackedItem(entry({ isMother: true, trackingType: 1, babyId: '' }))
  await app.send(UserActions.switchBaby(baby.babyId))
  expect(app.requests()).toEqual([])

  app.setOnline(true)
  await rest()
  expect(app.requests().filter((request) => !request.startsWith('GET'))).toEqual([
    'POST rest/babies',
    `POST rest/profile/baby/${baby.babyId}`,
    'POST rest/mother/tracking',
    'POST rest/tracking',
    `DELETE rest/tracking/${gone.id}/baby/${babyId}`,
    'POST rest/tracking/by-ids',
    `POST rest/tracking/picture/${picture}`,
    `POST rest/baby/picture/${baby.babyId}`,
  ])
  // The server never had the deleted one: it is gone all the same.
  expect(await readRecords('Tracking', { id: gone.id })).toEqual([])
})

test('an entry that meets a 500 holds back nothing, and rests before it is sent again', async () => {
  const [good, bad, other] = [entry(), entry(), entry()]
  app.server.faults.add({ matching: bad.id, reply: { status: 500 } })
  for (const each of [good, bad, other]) await createTrackedItem(each)
  app.setOnline(true)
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

  await passAfter(1)
  expect(await isSent(bad.id)).toBe(true)
})

test('what the server left unanswered goes out when the user returns, and has existed since then', async () => {
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: 'vanish' })
  const nappy = entry()
  await createTrackedItem(nappy)
  app.setOnline(true)
  await rest()
  expect(await isSent(nappy.id)).toBe(false)
  app.server.faults.clear()
  announceCatchUp()
  await rest()
  expect(await isSent(nappy.id)).toBe(true)
  const [{ createdAt = '' } = {}] = await readRecords('Tracking', { id: nappy.id })
  expect(now() - Date.parse(createdAt)).toBeLessThan(60_000)
})

test('a server that answers everything with 500 is left alone for a while, and nothing waits for good', async () => {
  const entries = Array.from({ length: 7 }, () => entry())
  for (const each of entries) await createTrackedItem(each)
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: { status: 500 } })
  await rest()
  app.setOnline(true)
  await rest()
  // All of them together, and then the first few one by one.
  const uploads = app.requests().filter((request) => request === 'POST rest/tracking')
  expect(uploads).toHaveLength(6)

  app.server.faults.clear()
  app.store.dispatch(HomeActions.getArticlesSuccess({ items: [] }))
  await rest()
  const sent = await Promise.all(entries.map(({ id }) => isSent(id)))
  expect(sent).toEqual([false, false, false, false, false, true, true])
})

test('a row of failing entries holds back neither a picture nor, in the next pass, an entry', async () => {
  await keepPicture('baby', babyId, { uri: photo })
  const failing = Array.from({ length: 5 }, () => entry({ remark: 'always fails' }))
  const good = entry()
  app.server.faults.add({ matching: 'always fails', reply: { status: 500 } })
  for (const each of [...failing, good]) await createTrackedItem(each)
  await rest()
  app.setOnline(true)
  await rest()
  expect(await findPicture({ of: 'baby', id: babyId })).toBeUndefined()
  await passAfter(1.5)
  expect(await isSent(good.id)).toBe(true)
})

test("a baby's newer photo goes again when an older one arrives after it", async () => {
  const newer = '/9j/4AAQbmV3ZXI='
  await keepPicture('baby', babyId, { uri: photo })
  await new Promise<void>((isOvertaken) => {
    jest.mocked(http.send).mockImplementationOnce(async (older) => {
      await app.send(UserActions.uploadBabyPic(babyId, { uri: `data:image/jpeg;base64,${newer}` }))
      isOvertaken()
      return http.send(older)
    })
    app.setOnline(true)
  })
  await rest()
  await passAfter(1.5)
  expect(app.server.store.get('pictures', babyId)?.base64).toBe(newer)
  expect(await findPicture({ of: 'baby', id: babyId })).toBeUndefined()
})

test('the photos of sessions that stay unsaved for days are kept, and a stray one is not', async () => {
  const ids = ['of the feed', 'of the sleep', 'of the pumping', 'of the pump', 'stray']
  for (const id of ids) await keepPicture('entry', id, { uri: photo })
  app.store.dispatch(TimerActions.startStopwatch('left'))
  app.store.dispatch(TimerActions.keepDetails('breastfeeding', { pictureId: 'of the feed' }))
  app.store.dispatch(TimerActions.startStopwatch('sleep'))
  app.store.dispatch(TimerActions.keepDetails('sleep', { pictureId: 'of the sleep' }))
  app.store.dispatch(HomeActions.pumpingManualData({ pictureId: 'of the pumping' }))
  const session = { id: 'a', pumpId: 'pump', start: 0, duration: 60, level: 3, phase: 1 }
  app.store.dispatch(HomeActions.beginPumpSession(session))
  app.store.dispatch(HomeActions.changePumpSession('a', { form: { pictureId: 'of the pump' } }))
  await saveDownloaded({ wholeAt: Date.now() + 3 * 24 * 60 * 60_000 })
  app.setOnline(true)
  await rest()
  const kept = await Promise.all(ids.map((id) => findPicture({ of: 'entry', id })))
  expect(kept.map((picture) => picture?.id)).toEqual([...ids.slice(0, -1), undefined])
})

test('a switch of baby that meets a 500 holds back nothing, and goes again', async () => {
  const current = () => app.server.store.get('accounts', 'nora')?.mother.currentBabyClientId
  const other = otherBaby()
  app.server.faults.add({ matching: `POST /api/rest/profile/baby/`, reply: { status: 500 } })
  await app.send(UserActions.switchBaby(other))
  const nappy = entry()
  await createTrackedItem(nappy)
  app.setOnline(true)
  await rest()
  expect(await isSent(nappy.id)).toBe(true)
  expect(current()).not.toBe(other)

  app.server.faults.clear()
  await passAfter(1)
  expect(current()).toBe(other)
})

test('an entry that is changed on its way goes once more', async () => {
  const changed = entry()
  await createTrackedItem(changed)
  app.server.faults.add({ matching: changed.id, times: 1, delay: 500 })
  app.setOnline(true)
  await untilAsked('POST rest/tracking')
  await updateTrackingItem({ id: changed.id, batchType: 3 })
  expect(await isSent(changed.id)).toBe(false)
  await rest()
  expect(onServer(changed.id)).toMatchObject({ batchType: 3 })
  expect(await isSent(changed.id)).toBe(true)
})

test('a pass that is under way when another account signs in sends nothing more', async () => {
  const deleted = [entry(), entry()]
  for (const each of deleted) await createTrackedItem({ ...each, isDeleted: true })
  const { userProfile } = app.store.getState().user
  app.server.faults.add({ matching: deleted[0]!.id, times: 1, delay: 500 })
  app.setOnline(true)
  await untilAsked(deleted[0]!.id)
  const mother = { ...userProfile!.mother, username: 'jonas@example.com' }
  app.store.dispatch(UserActions.getUserProfileSuccess({ mother }))
  await rest()
  const isTried = ({ id }: { id: string }) => app.requests().some((each) => each.includes(id))
  expect(deleted.map(isTried)).toEqual([true, false])
  app.store.dispatch(UserActions.getUserProfileSuccess(userProfile))
})

test('what another account has left stays where it is', async () => {
  const foreign = entry({ userId: 'jonas@example.com' })
  await createTrackedItem(foreign)
  app.setOnline(true)
  await rest()
  expect(onServer(foreign.id)).toBeUndefined()
})

test.each([{ status: 502 }, { status: 503 }, { status: 504 }, 'vanish'] as const)(
  'an entry that keeps meeting %j holds back no other, nor a picture',
  async (reply) => {
    const picture = randomUUID()
    await keepPicture('entry', picture, { uri: photo })
    const [bad, good] = [entry(), entry({ picture })]
    app.server.faults.add({ matching: bad.id, reply })
    for (const each of [bad, good]) await createTrackedItem(each)
    app.setOnline(true)
    await rest()
    expect([await isSent(bad.id), await isSent(good.id)]).toEqual([false, true])
    expect(await findPicture({ of: 'entry', id: picture })).toBeUndefined()
  },
)

test.each([
  ['true', true],
  ['OK', true],
  ['<html>Sign in to the hotel network</html>', false],
])('a switch of baby and a picture that are answered with %s', async (body, isTaken) => {
  const picture = randomUUID()
  await keepPicture('entry', picture, { uri: photo })
  const nappy = entry({ picture })
  await createTrackedItem(nappy)
  for (const matching of ['POST /api/rest/profile/baby/', 'POST /api/rest/tracking/picture/']) {
    app.server.faults.add({ matching, reply: { status: 200, body } })
  }
  await app.send(UserActions.switchBaby(otherBaby()))
  app.setOnline(true)
  await rest()
  expect(await isSent(nappy.id)).toBe(true)
  expect(await getBabySwitch()).toEqual(isTaken ? undefined : expect.anything())
  expect((await findPicture({ of: 'entry', id: picture })) === undefined).toBe(isTaken)
})

test('of a batch, only what the server names is sent; the rest goes again and is no refusal', async () => {
  const [named, second, never] = [entry(), entry(), entry()]
  const reply = { status: 200, body: { code: '00', successIds: [named.id] } }
  app.server.faults.add({ matching: never.id, reply })
  for (const each of [named, second, never]) await createTrackedItem(each)
  app.setOnline(true)
  await rest()
  const sent = await Promise.all([named, second, never].map(({ id }) => isSent(id)))
  expect(sent).toEqual([true, true, false])
  expect(onServer(second.id)).toBeDefined()
  expect(await getUntoldRefusals('nora@example.com')).toEqual([])
})

test('a refused entry stays and is noted for the user, unless its baby is yet to arrive', async () => {
  const baby = { babyId: randomUUID(), name: 'Late', birthday: '2026-01-01' }
  await addBaby({ ...baby, username: 'nora@example.com' })
  const [refused, early] = [entry(), entry({ babyId: baby.babyId })]
  app.server.faults.add({ matching: 'POST /api/rest/babies', reply: { status: 503 } })
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: 'refuse' })
  for (const each of [refused, early]) await createTrackedItem(each)
  app.setOnline(true)
  await rest()
  await passAfter(1)
  expect(await getUntoldRefusals('nora@example.com')).toMatchObject([
    { entry: { id: refused.id, isSync: false }, reason: 'Refused on demand.' },
  ])
})

test.each([
  ['at once', []],
  ['to the outbox', ['vanish']],
] as const)(
  'a switch of baby that is refused %s leaves profile and screens as they were',
  async (_when, first) => {
    await app.send(UserActions.getUserProfile())
    await keepProfile(app.store.getState())
    const before = await getMotherProfile()
    const matching = 'POST /api/rest/profile/baby/'
    for (const reply of [...first, 'refuse'] as const) {
      app.server.faults.add({ matching, reply, times: 1 })
    }
    const [other] = await readRecords('AddBaby', { babyId: otherBaby() })
    await switchToBaby(app.store, other!)
    app.setOnline(true)
    await rest()
    expect(await getMotherProfile()).toEqual(before)
    expect(await getBabySwitch()).toBeUndefined()
    const { selected_baby } = app.store.getState().home
    expect(selected_baby.babyId).toBe(before?.mother?.currentBabyClientId)
  },
)

describe('when another phone has deleted a baby', () => {
  /** A sent entry, and a baby that this phone knows and that the server is about to lose. */
  async function prepare(isOfThatBaby: boolean) {
    const baby = { babyId: randomUUID(), name: 'Max', birthday: '2026-01-01' }
    await addBaby({ ...baby, username: 'nora@example.com' })
    const nappy = entry(isOfThatBaby ? { babyId: baby.babyId } : {})
    await createTrackedItem(nappy)
    app.setOnline(true)
    await rest()
    const { store } = app.server
    const known = store.get('babies', baby.babyId)!
    store.put('babies', { ...known, deletedAt: Date.now() })
    return { nappy, goneId: baby.babyId, restore: () => store.put('babies', known) }
  }

  test('an entry that was moved to it goes back, with its other changes', async () => {
    const { nappy, goneId } = await prepare(false)
    await updateTrackingItem({ id: nappy.id, babyId: goneId, remark: 'moved' })
    await rest()
    await deleteBabyFromDb(goneId)
    await passAfter(1)
    expect(onServer(nappy.id)).toMatchObject({ babyId, remark: 'moved' })
    expect(await readRecords('Tracking', { id: nappy.id })).toMatchObject([
      { babyId, isSync: true },
    ])
  })

  test('an entry of it that is deleted then does not return with the baby', async () => {
    const { nappy, restore } = await prepare(true)
    expect(await deleteEntry(app.store, nappy)).toBe(true)
    restore()
    await app.send(HomeActions.getListTrackingByIds([nappy.id]))
    expect(await readRecords('Tracking', { id: nappy.id, isDeleted: false })).toEqual([])
    await rest()
    expect(onServer(nappy.id)?.deletedAt).toBeDefined()
  })
})
