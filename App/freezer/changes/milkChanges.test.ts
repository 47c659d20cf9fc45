/*
 * Runs the changes of stored milk against a test app with a server of its own, and checks both
 * ends: the rows that the phone keeps and the records that the server holds. The tests share the
 * container id 'bag', which `onPhone` and `onServer` look up. Each test starts from emptied
 * storage and a newly started app, signed in and online, with a baby selected. From there `faults`
 * steers what the server replies, and `setOnline` decides whether a change is sent at once or
 * waits.
 */
import { now } from '#/platform/clock'
import { saveEntry } from '#/services/entries/saveEntry'
import { isCongratulationDue, isNumberTaken, newContainer } from '#/services/milk'
import { keepProfile } from '#/services/profile'
import { downloadMilk } from '#/services/sync/milk'
import { startTestApp, type TestApp } from '#/services/testApp'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { getContainerInStock } from '#/storage/freezer'
import { deleteAllData } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { removeForGood, saveAccepted } from '#/storage/writes'

import { correctSession } from './correctSession'
import { addMilk, correctMilk, deleteMilk, feedFrom, moveMilk } from './milkChanges'

let app: TestApp
/**
 * Nobody keeps the controller, so this signal never aborts: to the code under test the screen
 * stays open throughout.
 */
const screen = new AbortController().signal
const day = 24 * 3_600_000
const label = { containerType: 2, location: 2, number: '7', tray: '1' }

/**
 * Gives a full container of 100 ml as of now; `changes` is spread last, so it wins over these
 * values.
 */
const bag = (changes: Partial<Parameters<typeof newContainer>[0]> = {}) =>
  newContainer({ id: 'bag', label, amount: 100, unit: 'ml', trackAt: now(), ...changes })

/**
 * A function, because `app` is assigned only in `beforeEach`.
 */
const babyId = () => app.babyIdOf('Ida')
const onServer = () => app.server.store.get('milkContainers', 'bag')
const onPhone = () => getContainerInStock('bag')

beforeEach(async () => {
  expect(await deleteAllData()).toBeUndefined()
  app = await startTestApp({ sampleDays: 0 })
  await app.signIn('nora')
  await app.send(UserActions.getUserProfile())
  // Keeps what the store holds, so the profile has to be requested first.
  await keepProfile(app.store.getState())
  app.store.dispatch(HomeActions.setSelectedBaby({ babyId: babyId(), memberId: 'nora' }))
  app.setOnline(true)
})
afterEach(() => app.stop())

test.each([
  ['accepted', undefined, { isSync: true }],
  ['unanswered', 'vanish', { isSync: false }],
  ['refused', 'refuse', undefined],
] as const)('an add that is %s', async (kind, reply, stored) => {
  // A `reply` of undefined stands for the server's normal answer.
  app.server.faults.add({ reply })
  expect(await addMilk(app.store, bag(), screen)).toMatchObject({ kind })
  // For the refused case `stored` is undefined, so the row itself must be absent. The other two
  // differ in `isSync` alone.
  expect(await onPhone()).toEqual(stored && expect.objectContaining(stored))
})

test('a number is held for its type alone, also by a deletion that is unsent', async () => {
  await addMilk(app.store, bag(), screen)
  expect(await isCongratulationDue()).toBe(true)
  app.setOnline(false)
  await deleteMilk(app.store, 'bag')
  expect(await onPhone()).toBeUndefined()
  // The container has left the stock, yet its number stays taken while the server hasn't heard of
  // the deletion. Passing 'bag' as the second argument leaves that container out of the search, so
  // the same number is then free.
  expect(await isNumberTaken(label)).toBe(true)
  expect(await isNumberTaken(label, 'bag')).toBe(false)
  expect(await isNumberTaken({ ...label, containerType: 1 })).toBe(false)
})

test('a failed deletion removes nothing', async () => {
  await addMilk(app.store, bag(), screen)
  // `times: 1` spends the fault on the first deletion, so the second one gets through.
  app.server.faults.add({ matching: 'DELETE', reply: 'refuse', times: 1 })
  expect(await deleteMilk(app.store, 'bag')).toMatchObject({ kind: 'refused' })
  expect(await onPhone()).toMatchObject({ isSync: true })
  expect(await deleteMilk(app.store, 'bag')).toEqual({ kind: 'deleted' })
  expect(await readRecords('VirtualFreezerSchema')).toEqual([])
})

test('a move is judged by what the phone has at that moment', async () => {
  const move = async (to: number) => (await moveMilk(app.store, { id: 'bag', to }, screen)).kind
  expect(await move(1)).toBe('gone')
  // After 200 days the container is still found in stock but no longer usable. The move returns
  // before it writes, hence the unchanged location and the empty `movedAt` below.
  await addMilk(app.store, bag({ trackAt: now() - 200 * day }), screen)
  expect(await move(1)).toBe('expired')
  expect(await onPhone()).toMatchObject({ location: 2, movedAt: '' })
  await addMilk(app.store, bag(), screen)
  // The elements are awaited in order: the move to 1 thaws the container, and the way back to 2 is
  // then turned down, which leaves the server at 1.
  expect([await move(1), await move(2)]).toEqual(['accepted', 'thawed'])
  expect(onServer()).toMatchObject({ location: 1 })
})

test('a refused feed leaves its container in stock; one stored offline uses it up', async () => {
  await addMilk(app.store, bag(), screen)
  // Both attempts save under the id 'feed', first refused and then offline.
  const feed = () =>
    saveEntry(
      app.store,
      { ...feedFrom(bag(), { amount: 60, unit: 'ml' }), trackAt: now(), picture: { id: '' } },
      { id: 'feed', trackingMode: 'none', screen },
    )
  app.server.faults.add({ reply: 'refuse', times: 1 })
  expect(await feed()).toBeDefined()
  expect(await onPhone()).toMatchObject({ amount: 100 })

  app.setOnline(false)
  expect(await feed()).toBeUndefined()
  // The server still has the container in stock, as the feed is unsent. The download must not
  // bring it back on the phone.
  await downloadMilk(app.store.dispatch)
  expect(await onPhone()).toBeUndefined()
  expect(await readRecords('Tracking')).toMatchObject([
    {
      memberId: 'nora',
      feedType: 4,
      inventory: { consumedBy: 'feed', amount: 60, isDeleted: true },
    },
  ])

  // Its deletion went through, and another phone's older change brought it back to the server.
  await removeForGood('VirtualFreezerSchema', ['bag'])
  // The phone's row is gone, but the server's copy arrives again. It has to come back as used up
  // by 'feed' and unsent, not as milk in stock.
  await downloadMilk(app.store.dispatch)
  expect(await readRecords('VirtualFreezerSchema')).toMatchObject([
    { consumedBy: 'feed', isDeleted: true, isSync: false },
  ])
})

test.each([
  ['has', true],
  ['has yet to download', false],
])('a corrected amount reaches the pumping entry that the phone %s', async (_, isOnPhone) => {
  const filled = bag({ createdFrom: 'session' })
  const kept = { remark: 'Sore', memberId: 'nora', pumpId: 'pump', pumpRecordId: 4 }
  const session = { id: 'session', trackingType: 2, trackAt: filled.trackAt, babyId: babyId() }
  await addMilk(app.store, filled, screen)
  // The pumping entry is put in one place only, either the phone's storage or the server's, so
  // that the second case has to fetch it.
  if (isOnPhone) await saveAccepted('Tracking', [{ ...session, ...kept, inventory: filled }])
  else app.server.store.put('trackings', { ...session, ...kept, createdAt: filled.trackAt })
  const corrected = { ...filled, amount: 80 }
  expect(await correctMilk(app.store, corrected, screen)).toEqual({ kind: 'accepted' })
  expect(await correctSession(app.store, corrected, screen)).toBe(true)

  // The corrected 80 is split evenly, 80 / 2 = 40 for `amountLeft`. `kept` is expected too, so a
  // correction that dropped the remark or the pump's fields would fail here.
  const entry = { ...kept, amountTotal: 80, amountLeft: 40, inventory: { amount: 80 } }
  expect(await readRecords('Tracking')).toMatchObject([{ ...entry, isSync: true }])
  expect(app.server.store.get('trackings', 'session')).toMatchObject(entry)
})
