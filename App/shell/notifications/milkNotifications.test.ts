import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { service } from '#/platform/notifications/index.test-twin'
import { isAndroid } from '#/platform/os'
import { GlobalConstants } from '#/shell/constants'
import { type UserChanges } from '#/storage/records'
import { readStoredList } from '#/storage/storedList'
import { deleteRecords, saveLocal } from '#/storage/writes'

import {
  cancelFreezer1Notifications,
  cancelNotifications,
  matchMilkNotifications,
  scheduleFreezer1Notifications,
} from './milkNotifications'
import { type MilkNotificationEntry } from './milkRules'

const at = (text: string) => new Date(text).getTime()

const start = at('2026-05-10T12:00:00')
let time = start
const restoreClock = replaceClock(() => time)
afterAll(restoreClock)

// The scheduler tells the console about the permission each time.
beforeAll(() => void jest.spyOn(console, 'log').mockImplementation())

const { VIRTUAL_FREEZER1_NOTIFS, VIRTUAL_FREEZER2_NOTIFS } = GlobalConstants

function container(id: string, expireAt: string, changes = {}) {
  return {
    id,
    expireAt,
    trackAt: '2026-05-01T08:00:00+02:00',
    userId: 'anna',
    isConsumed: false,
    containerType: 2,
    number: 4,
    location: 2,
    tray: 1,
    amount: 80,
    unit: 'ml',
    trackingMethod: 2,
    ...changes,
  }
}

const listed = async (key: string) =>
  (await readStoredList<MilkNotificationEntry>(key)).map(({ recordId }) => recordId)

/** Titles and times of what the phone will show. */
const pending = () =>
  [...service.pending.values()].map(({ notification, time }) => [notification.title, time]).sort()

beforeEach(async () => {
  time = start
  service.pending.clear()
  await deleteRecords('VirtualFreezerSchema', {})
  await keyValueStore.setItem(GlobalConstants.USER_NAME, 'anna')
  localStorage.setItem('permission:notifications', 'granted')
})

async function store(...containers: UserChanges['VirtualFreezerSchema'][]) {
  await saveLocal('VirtualFreezerSchema', containers)
  await matchMilkNotifications()
}

test('a stored container gets both notices, once', async () => {
  await store(container('a', '2026-05-20T08:00:00'))
  const [entry] = await readStoredList<MilkNotificationEntry>(VIRTUAL_FREEZER2_NOTIFS)
  await store({ id: 'a', amount: 90 })
  expect(pending()).toEqual([
    ['Milk about to expire', at('2026-05-19T08:00:00')],
    ['Milk expired', at('2026-05-20T08:00:00')],
  ])
  expect(entry).toMatchObject({ recordId: 'a', fireTime: '2026-05-19 08:00:00' })
  expect(service.pending.has(entry?.notifId ?? '')).toBe(true)
})

test('only milk in stock is announced, and only what is ahead', async () => {
  await store(
    container('fresh', '2026-05-20T08:00:00'),
    container('until tomorrow', '2026-05-11T09:00:00'),
    container('used', '2026-05-20T08:00:00', { isConsumed: true }),
    container('deleted', '2026-05-20T08:00:00', { isDeleted: true }),
    container('old', '2026-05-01T08:00:00'),
    container('undated', ''),
    container('of another account', '2026-05-20T08:00:00', { userId: 'berta' }),
  )
  expect(await listed(VIRTUAL_FREEZER1_NOTIFS)).toEqual(['until tomorrow', 'fresh'])
  expect(await listed(VIRTUAL_FREEZER2_NOTIFS)).toEqual(['fresh'])
  expect(service.pending.size).toBe(3)

  await store({ id: 'fresh', isConsumed: true }, container('added', '2026-05-10T18:00:00'))
  expect(pending()).toEqual([
    ['Milk expired', at('2026-05-10T18:00:00')],
    ['Milk expired', at('2026-05-11T09:00:00')],
  ])
})

test('the notices follow a new expiry and a new place', async () => {
  await store(container('a', '2026-05-20T08:00:00'))
  await store({ id: 'a', expireAt: '2026-05-11T08:00:00' })
  expect(pending()).toEqual([['Milk expired', at('2026-05-11T08:00:00')]])
  await store({ id: 'a', location: 1 })
  expect([...service.pending.values()].map(({ notification }) => notification.body)).toEqual([
    expect.stringContaining('The bag no.4 stored in the fridge'),
  ])
})

test('a large stock leaves room for reminders, and its soonest notices come first', async () => {
  const day = 86_400_000
  const room = isAndroid ? 300 : 36
  const times = () => [...service.pending.values()].map((each) => each.time).sort()
  const bag = (index: number) =>
    container(`bag ${index}`, new Date(start + (10 + 2 * index) * day).toISOString())
  await store(...Array.from({ length: 260 }, (_, index) => bag(259 - index)))
  expect(times()).toHaveLength(room)
  expect(times().slice(0, 2)).toEqual([start + 9 * day, start + 10 * day])
  expect(times().at(-1)).toBe(start + (8 + room) * day)

  await store(container('fresh', new Date(start + 3 * day).toISOString()))
  expect(times()).toHaveLength(room)
  expect(times().slice(0, 2)).toEqual([start + 2 * day, start + 3 * day])

  time = start + 10.5 * day
  await matchMilkNotifications()
  expect(times().filter((each) => each > time)).toHaveLength(room)
})

test('a kind goes and comes with its switch', async () => {
  await store(container('a', '2026-05-20T08:00:00'))
  await keyValueStore.setItem(GlobalConstants.MILK_EXPIRE_NOTIF, 'false')
  await cancelFreezer1Notifications()
  await store({ id: 'a', amount: 90 })
  expect(pending()).toEqual([['Milk about to expire', at('2026-05-19T08:00:00')]])
  await keyValueStore.setItem(GlobalConstants.MILK_EXPIRE_NOTIF, 'true')
  await scheduleFreezer1Notifications()
  expect(service.pending.size).toBe(2)
})

test('notices are made up for once they are allowed', async () => {
  localStorage.setItem('permission:notifications', 'denied')
  await store(container('a', '2026-05-20T08:00:00'))
  expect(service.pending.size).toBe(0)
  localStorage.setItem('permission:notifications', 'granted')
  await matchMilkNotifications()
  expect(service.pending.size).toBe(2)
})

test('signing out right after a change leaves nothing', async () => {
  await saveLocal('VirtualFreezerSchema', [container('a', '2026-05-20T08:00:00')])
  void matchMilkNotifications()
  await cancelNotifications()
  expect(await listed(VIRTUAL_FREEZER1_NOTIFS)).toEqual([])
  expect(service.pending.size).toBe(0)
})
