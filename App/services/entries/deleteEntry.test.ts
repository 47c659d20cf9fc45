import { randomUUID } from 'node:crypto'

import { http } from '#/platform/http'
import { startTestApp, type TestApp } from '#/services/testApp'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { getAllPictures, saveAllPictures } from '#/storage/album'
import { getEntriesById } from '#/storage/entries'
import { readRecords } from '#/storage/reads'
import { type Tracking } from '#/storage/records'
import { markMoment } from '#/storage/underway'
import { getUnsentDeletions } from '#/storage/unsent'
import { saveAccepted, saveLocal } from '#/storage/writes'

import { deleteEntries, deleteEntry } from './deleteEntry'

let app: TestApp
let babyId: string
let contractions: Tracking[]

beforeAll(async () => {
  app = await startTestApp({ sampleDays: 1, temper: 'bare' })
  await app.signIn()
  await app.send(UserActions.getUserProfile())
  await app.send(HomeActions.getMotherTrackingApi('', '', 1, 100))
  contractions = await readRecords('Tracking', { isMother: true })
  babyId = app.server.store.all('babies')[0]!.id
})
beforeEach(() => app.setOnline(true))
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

/** A pumping session whose milk is in stock. */
async function nextSession(): Promise<Tracking> {
  const [id, milkId, trackAt] = [randomUUID(), randomUUID(), '2026-02-01T03:00:00+01:00']
  const session = { id, babyId, trackingType: 2, trackAt, memberId: 'nora', createdAt: trackAt }
  const milk = { id: milkId, trackAt, location: 1, tray: 1, containerType: 1, number: 1 }
  app.server.store.put('trackings', session)
  await saveAccepted('Tracking', [{ ...session, inventory: milk }])
  return (await getEntriesById([id]))[0]!
}

async function stateOf({ id, inventory }: Tracking) {
  const milk = await readRecords('VirtualFreezerSchema', { id: inventory?.id, isDeleted: false })
  return {
    isShown: (await getEntriesById([id])).length > 0,
    isOnServer: !app.server.store.get('trackings', id)?.deletedAt,
    hasMilk: milk.length > 0,
  }
}

test('the milk goes only after the server has deleted its session', async () => {
  const session = await nextSession()
  app.server.faults.add({ matching: 'DELETE', reply: 'refuse' })
  expect(await deleteEntry(app.store, session)).toBe(false)
  expect(await stateOf(session)).toEqual({ isShown: true, isOnServer: true, hasMilk: true })

  app.server.faults.clear()
  expect(await deleteEntry(app.store, session)).toBe(true)
  expect(await stateOf(session)).toEqual({ isShown: false, isOnServer: false, hasMilk: false })
})

test('offline one entry goes at once with its milk, but a selection stays', async () => {
  const session = await nextSession()
  app.setOnline(false)
  expect(await deleteEntries(app.store, [session])).toBe(false)
  expect(await stateOf(session)).toMatchObject({ isShown: true })

  expect(await deleteEntry(app.store, session)).toBe(true)
  expect(await stateOf(session)).toEqual({ isShown: false, isOnServer: true, hasMilk: false })
})

test('offline the picture of an entry is marked as deleted with it', async () => {
  const { id, trackAt, trackingType } = await nextSession()
  const picture = { id, trackAt, trackingType, picture: 'smile' }
  await saveAccepted('Tracking', [picture])
  await saveAllPictures([picture], markMoment())
  app.setOnline(false)

  await deleteEntry(app.store, { id })
  expect(await getAllPictures()).toMatchObject([{ id, isDeleted: true }])
})

test.each([
  ['swiped', (entry: Tracking) => deleteEntry(app.store, entry)],
  ['selected', (entry: Tracking) => deleteEntries(app.store, [entry])],
])('%s before its upload, an entry is deleted behind that upload', async (_way, remove) => {
  const session = await nextSession()
  await saveLocal('Tracking', [{ id: session.id, remark: 'unsent' }])

  expect(await remove(session)).toBe(true)
  expect(await stateOf(session)).toMatchObject({ isShown: false, isOnServer: true })
  const [stored] = await readRecords('Tracking', { id: session.id })
  expect(await getUnsentDeletions('Tracking', stored?.userId ?? '')).toContainEqual(stored)
})

test('a selection leaves the milk alone', async () => {
  const session = await nextSession()
  expect(await deleteEntries(app.store, [session])).toBe(true)
  expect(await stateOf(session)).toEqual({ isShown: false, isOnServer: false, hasMilk: true })
})

test('of three contractions the refused one stays, and the progress counts all', async () => {
  const selected = contractions.slice(0, 3)
  const ids = selected.map(({ id }) => id)
  app.server.faults.add({ matching: ids[1], reply: 'refuse' })
  const shares = new Set<number>()
  const stop = app.store.subscribe(() => shares.add(app.store.getState().home.progress))

  expect(await deleteEntries(app.store, selected)).toBe(false)
  stop()
  expect(await getEntriesById(ids)).toMatchObject([{ id: ids[1] }])
  expect([...shares]).toEqual([0, 33, 67, 100])
  expect(app.store.getState().home.progress).toBe(0)
})

test.each([false, true])(
  'a selection ends when the server is gone (contractions: %s)',
  async (isMother) => {
    const selected = ['first', 'second'].map((id) => ({ id, babyId, isMother }))
    const sent = jest.spyOn(http, 'send').mockResolvedValue({ ok: false, problem: 'TIMEOUT_ERROR' })
    expect(await deleteEntries(app.store, selected)).toBe(false)
    const requests = JSON.stringify(sent.mock.calls)
    sent.mockRestore()
    expect([requests.includes('first'), requests.includes('second')]).toEqual([true, false])
  },
)

test('the server refuses to delete a contraction as an entry of a baby', async () => {
  const outcome = await app.send(HomeActions.deleteTrackingApi(contractions[4]!.id, babyId))
  expect(outcome.kind).not.toBe('success')
  expect(await stateOf(contractions[4]!)).toMatchObject({ isOnServer: true })
})
