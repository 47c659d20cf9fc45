/*
 * Runs the link between the phone and the watch against a test app with its own server and
 * database. A message goes in through `ask`, which resolves to the reply, while `sentToWatch`
 * collects what the phone sends unasked. Before each test a user with a baby is signed in and the
 * link is started; afterwards it is stopped and the server's faults are cleared. The tests share
 * one app, so they give their entries fresh ids. What is checked is the reply, the stored records
 * and, for repeated entries, the number of uploads.
 */
import { legacy_createStore as createStore } from '@reduxjs/toolkit'
import { waitFor } from '@testing-library/react-native'

import { now, replaceClock } from '#/platform/clock'
import { isAndroid } from '#/platform/os'
import { sendFromWatch, sentToWatch, type WatchMessage } from '#/platform/watch/index.test-twin'
import { startTestApp, type TestApp } from '#/services/testApp'
import { BleDManager } from '#/shell/bluetooth'
import { storeUnits } from '#/shell/units'
import { uuidV4 } from '#/shell/values'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { reducers } from '#/state/reducers'
import { getEntriesById } from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import * as trackings from '#/storage/trackings'
import { saveLocal } from '#/storage/writes'
import { patience, signInWithBaby } from '#/testing/screens'

import { loggedOut, serverFailure } from './messages'
import { startWatchLink } from './watchLink'

let app: TestApp
let stop: () => void

beforeAll(async () => {
  app = await startTestApp()
})
beforeEach(async () => {
  await signInWithBaby(app)
  await storeUnits('metrical')
  // Both actions come before the link starts. It then knows the account at once and answers
  // straight away, instead of holding messages back until the state is restored.
  app.store.dispatch(AppActions.rehydrationComplete())
  app.store.dispatch(AppActions.signInSuccess())
  // Emptied in place, because the array belongs to the imported module, and before the start, so
  // that the link's first messages are not lost.
  sentToWatch.length = 0
  stop = startWatchLink(app.store)
})
afterEach(() => {
  stop()
  // A fault without `times` would otherwise still be there for the next test's uploads.
  app.server.faults.clear()
})
afterAll(() => app.stop())

/**
 * Settles only when a reply comes. A message that the link leaves unanswered would keep the test
 * waiting until it times out.
 */
const ask = (message: unknown) =>
  new Promise<WatchMessage>((reply) => sendFromWatch(message, reply))
const sleep = (message_id: string) => ({
  type: 'sleep',
  data: { message_id, created_date: now(), total_time: 600 },
})
const batchOf = (...data: unknown[]) => ({ type: 'bulk_trackings', data })
/**
 * Counts requests, not entries: a batch that is accepted whole is one upload.
 */
const uploads = () => app.requests().filter((request) => request === 'POST rest/tracking')
const mother = () => app.store.getState().user.userProfile!.mother!
/**
 * Checks only the given fields and waits, since the link sends some messages a second after its
 * start or later.
 */
const isSent = (message: object) =>
  waitFor(() => expect(sentToWatch).toContainEqual(expect.objectContaining(message)), patience)

test('entries that come at once are saved once each, and each gets its own answer', async () => {
  const [feedId, sleepId] = [uuidV4(), uuidV4()]
  const data = { metric: 'ml', left_created_date: now(), left_time: 300, right_time: 420 }
  const feed = { type: 'breast_feeding', data: { ...data, message_id: feedId } }
  // The third message is the first one again, as JSON text. Both forms are read, and the shared id
  // makes the repeat a known entry: it gets its answer, but there are two uploads, not three.
  const answers = await Promise.all([ask(feed), ask(sleep(sleepId)), ask(JSON.stringify(feed))])
  expect(answers).toMatchObject([
    { type: 'breast_feeding', tracking_id: feedId, data: { breast_feeding: { side: 'Both' } } },
    { type: 'sleep', tracking_id: sleepId, data: { sleep: { total_sleep_time: 600 } } },
    { type: 'breast_feeding', tracking_id: feedId },
  ])
  expect(uploads()).toHaveLength(2)
  expect(await getEntriesById([feedId])).toMatchObject([
    { durationTotal: 720, isSync: true, memberId: mother().memberId, userId: mother().username },
  ])
})

test('a batch brings only what is new, and all that is readable is acknowledged', async () => {
  const [fresh, stored, deleted] = [uuidV4(), uuidV4(), uuidV4()]
  await ask(batchOf(sleep(stored), sleep(deleted)))
  // The id stays known after the deletion, which is what keeps a repeated entry from coming back.
  await orThrow(trackings.deleteTrackingItem(deleted))
  // Offline, the new entry counts as unanswered, not as refused, so it is kept with `isSync` false
  // for a later upload.
  app.setOnline(false)
  const unreadable = { type: 'sleep', data: { message_id: uuidV4() } }
  const answer = await ask(batchOf(sleep(deleted), unreadable, 7, sleep(fresh), sleep(stored)))
  // The acknowledged ids keep the order of the batch. The two unreadable items are passed over
  // without holding up the rest.
  expect(answer).toEqual(batchOf(deleted, fresh, stored))
  expect(await getEntriesById([fresh, deleted])).toMatchObject([{ id: fresh, isSync: false }])
  expect(await getEntriesById([stored])).toMatchObject([{ isSync: true }])
})

test('an entry is about the baby that was selected when it began', async () => {
  const id = uuidV4()
  const { selected_baby, babies = [] } = app.store.getState().home
  // Built before the clock is moved, so the entry begins a minute before the other baby is
  // selected, though it arrives after that.
  const begun = sleep(id)
  const restoreClock = replaceClock(() => Date.now() + 60_000)
  app.store.dispatch(HomeActions.setSelectedBaby(babies.at(-1)!))
  await ask(begun)
  restoreClock()
  // If the home had a single baby, the check below would pass without proving anything.
  expect(babies.at(-1)?.babyId).not.toBe(selected_baby.babyId)
  expect(await getEntriesById([id])).toMatchObject([{ babyId: selected_baby.babyId }])
})

test('a refused entry is not stored, an unanswered one is', async () => {
  const id = uuidV4()
  // One refusal is enough: a lone entry that is refused isn't sent a second time.
  app.server.faults.add({ matching: 'POST /api/rest/tracking\n', times: 1, reply: 'refuse' })
  expect(await ask(sleep(id))).toEqual(serverFailure)
  expect(await getEntriesById([id])).toEqual([])
  // A status of 500 is no verdict on the entry, so it stays stored. The same id can be used again
  // because the refusal removed its record.
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: { status: 500 } })
  expect(await ask(sleep(id))).toMatchObject({ tracking_id: id })
  expect(await getEntriesById([id])).toMatchObject([{ isSync: false }])
})

test('an entry that the server refuses does not hold back the rest of its batch', async () => {
  const [first, bad, last] = [uuidV4(), uuidV4(), uuidV4()]
  // The fault matches the id, so it hits the request for all three and then the bad entry's own.
  // The other two pass when they are sent singly.
  app.server.faults.add({ matching: bad, reply: 'refuse' })
  expect(await ask(batchOf(sleep(first), sleep(bad), sleep(last)))).toEqual(batchOf(first, last))
  // The reply can hold only one message, so the failure is sent separately after the
  // acknowledgement.
  expect(sentToWatch).toContainEqual(serverFailure)
  expect(await getEntriesById([first, bad, last])).toMatchObject([
    { isSync: true },
    { isSync: true },
  ])

  const ids = [uuidV4(), uuidV4()]
  app.server.faults.add({ matching: 'POST /api/rest/tracking\n', reply: 'refuse' })
  // With nothing kept, the failure itself becomes the reply.
  expect(await ask(batchOf(...ids.map(sleep)))).toEqual(serverFailure)
  expect(await getEntriesById(ids)).toEqual([])
})

test('what the phone could not write is not acknowledged', async () => {
  app.setOnline(false)
  const [kept, lost] = [uuidV4(), uuidV4()]
  await ask(sleep(kept))
  const write = jest.spyOn(trackings, 'createAllTrackedItems')
  // The save takes any result of the write as a failure. It then acknowledges only ids that were
  // known beforehand, so the watch still has the lost entry to offer again.
  write.mockResolvedValueOnce({ ok: false, success: false })
  expect(await ask(batchOf(sleep(lost), sleep(kept)))).toEqual(batchOf(kept))
  write.mockRestore()
})

test('the watch hears of the user, the connections, and milk that is stored offline', async () => {
  app.setOnline(false)
  await isSent({ type: 'app_access' })
  // Every report carries both flags, starting from false, so this one can come only after
  // Bluetooth and Wi-Fi have both been heard from.
  await isSent({ type: 'connectivity', data: { bleOnOff: true, wifiOnOff: true } })
  const container = (amount: number, location: number, containerType: number, days = 1) => ({
    id: uuidV4(),
    userId: mother().username!,
    trackAt: new Date(now()).toISOString(),
    expireAt: new Date(now() + days * 86_400_000).toISOString(),
    unit: 'ml',
    number: 1,
    tray: 0,
    amount,
    location,
    containerType,
  })
  // The third container expired a day ago, so its 70 ml must not show up in the freezer. The first
  // two are in the fridge: 100 + 50 = 150.
  const milk = [container(100, 1, 1), container(50, 1, 2), container(70, 2, 1, -1)]
  await saveLocal('VirtualFreezerSchema', milk)
  const fridge = { total: 150, number_of_bags: 1, number_of_bottles: 1 }
  const freezer = { total: 0, number_of_bags: 0, number_of_bottles: 0 }
  await isSent({ type: 'milk_storage', data: { metric: 'ml', fridge, freezer } })
  expect(await ask({ type: 'dashboard_details' })).toMatchObject({
    data: { milk_storage: { fridge_volume: 150, freezer_volume: 0 }, diaper: {} },
  })
})

test('the watch hears which baby is selected', async () => {
  await isSent({ type: 'app_access' })
  const selected_baby_id = uuidV4()
  const baby = { ...app.store.getState().home.selected_baby, babyId: selected_baby_id }
  // The `app_access` message is sent again only when it differs from the last one; here the new
  // baby id makes the difference.
  app.store.dispatch(HomeActions.setSelectedBaby(baby))
  const user_info = expect.objectContaining({ selected_baby_id })
  await isSent({ type: 'app_access', data: expect.objectContaining({ user_info }) })
})

test('after a log-out no data leaves and none is saved, though the profile is still there', async () => {
  const id = uuidV4()
  sentToWatch.length = 0
  // Not awaited, so that the log-out happens while the dashboard is still being read. The account
  // is checked again after the reading, and the data is dropped.
  const underWay = ask({ type: 'dashboard_details' })
  app.store.dispatch(AppActions.loggedOut())
  expect(await Promise.all([underWay, ask(sleep(id))])).toEqual([loggedOut, loggedOut])
  // Replies don't land in this list, so its one message is the notice that the sign-out itself
  // sends.
  expect(sentToWatch).toEqual([loggedOut])
  expect(await getEntriesById([id])).toEqual([])
})

test('an iPhone is not asked for Bluetooth before somebody has signed in', () => {
  // The link from the setup has a signed-in user. This test needs one on a bare store where nobody
  // is.
  stop()
  // Must come before the start, or the link's delay of 1000 ms would run on the real clock and not
  // be passed by the advance below.
  jest.useFakeTimers()
  const look = jest.spyOn(BleDManager.getBleManagerInstance(), 'onStateChange')
  const store = createStore(reducers)
  stop = startWatchLink(store)
  jest.advanceTimersByTime(1000)
  jest.useRealTimers()
  expect(look).toHaveBeenCalledTimes(isAndroid ? 1 : 0)
  store.dispatch(AppActions.signInSuccess())
  // One look on either platform: iOS takes its first now, and Android, which looked after the
  // delay, doesn't look again.
  expect(look).toHaveBeenCalledTimes(1)
})
