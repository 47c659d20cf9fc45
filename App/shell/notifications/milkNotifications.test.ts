import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { service } from '#/platform/notifications/index.test-twin'
import { GlobalConstants } from '#/shell/constants'
import { readStoredList } from '#/storage/storedList'
import { deleteRecords, saveLocal } from '#/storage/writes'

import {
  cancelContainerNotifications,
  cancelFreezer1Notifications,
  cancelNotifications,
  milkExpiredNotification,
  scheduleFreezer1Notifications,
  scheduleFreezer2Notifications,
} from './milkNotifications'
import { type MilkNotificationEntry } from './milkRules'

const at = (text: string) => new Date(text).getTime()

const restoreClock = replaceClock(() => at('2026-05-10T12:00:00'))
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
  service.pending.clear()
  await deleteRecords('VirtualFreezerSchema', {})
  await keyValueStore.setItem(GlobalConstants.USER_NAME, 'anna')
  localStorage.setItem('permission:notifications', 'granted')
})

test('a stored container gets both notices', async () => {
  await milkExpiredNotification(container('a', '2026-05-20T08:00:00'))
  expect(pending()).toEqual([
    ['Milk about to expire', at('2026-05-19T08:00:00')],
    ['Milk expired', at('2026-05-20T08:00:00')],
  ])
  const [entry] = await readStoredList<MilkNotificationEntry>(VIRTUAL_FREEZER2_NOTIFS)
  expect(entry).toMatchObject({ recordId: 'a', fireTime: '2026-05-19 08:00:00' })
  expect(service.pending.has(entry?.notifId ?? '')).toBe(true)
})

test('milk that expires today is not announced as expiring tomorrow', async () => {
  await milkExpiredNotification(container('a', '2026-05-10T18:00:00'))
  expect(pending()).toEqual([['Milk expired', at('2026-05-10T18:00:00')]])
})

test('a kind that is switched off is neither scheduled nor listed', async () => {
  await keyValueStore.setItem(GlobalConstants.MILK_EXPIRE_NOTIF, 'false')
  await milkExpiredNotification(container('a', '', { location: 1 }), false)
  await scheduleFreezer1Notifications()
  expect(pending()).toEqual([['Milk about to expire', at('2026-05-12T12:00:00')]])
  expect(await listed(VIRTUAL_FREEZER1_NOTIFS)).toEqual([])
})

test('the first look at the stock announces what is ahead, later ones only drop what was used', async () => {
  await saveLocal('VirtualFreezerSchema', [
    container('fresh', '2026-05-20T08:00:00'),
    container('until tomorrow', '2026-05-11T09:00:00'),
    container('used', '2026-05-20T08:00:00', { isConsumed: true }),
    container('old', '2026-05-01T08:00:00'),
    container('of another account', '2026-05-20T08:00:00', { userId: 'berta' }),
  ])
  await Promise.all([scheduleFreezer1Notifications(), scheduleFreezer2Notifications()])
  expect((await listed(VIRTUAL_FREEZER1_NOTIFS)).sort()).toEqual([
    'fresh',
    'until tomorrow',
    'used',
  ])
  expect((await listed(VIRTUAL_FREEZER2_NOTIFS)).sort()).toEqual(['fresh', 'used'])
  expect(service.pending.size).toBe(3)

  await saveLocal('VirtualFreezerSchema', [
    { id: 'fresh', isConsumed: true },
    container('added since', '2026-05-25T08:00:00'),
  ])
  await Promise.all([scheduleFreezer1Notifications(), scheduleFreezer2Notifications()])
  expect(await listed(VIRTUAL_FREEZER1_NOTIFS)).toEqual(['until tomorrow'])
  expect(pending()).toEqual([['Milk expired', at('2026-05-11T09:00:00')]])
})

test('two containers stored at once are both listed; signing out right after them leaves nothing', async () => {
  void milkExpiredNotification(container('a', '2026-05-20T08:00:00'))
  await milkExpiredNotification(container('b', '2026-05-20T08:00:00'))
  expect(await listed(VIRTUAL_FREEZER1_NOTIFS)).toEqual(['a', 'b'])

  void milkExpiredNotification(container('c', '2026-05-20T08:00:00'))
  await cancelNotifications()
  expect(await listed(VIRTUAL_FREEZER1_NOTIFS)).toEqual([])
  expect(service.pending.size).toBe(0)
})

test('a moved container has the notices of its new place alone; a kind switched off goes by itself', async () => {
  void milkExpiredNotification(container('a', '2026-05-20T08:00:00'))
  void milkExpiredNotification(container('b', '2026-05-25T08:00:00'))
  void cancelContainerNotifications('a')
  await milkExpiredNotification(container('a', '2026-05-13T08:00:00'))
  expect(pending()).toEqual([
    ['Milk about to expire', at('2026-05-12T08:00:00')],
    ['Milk about to expire', at('2026-05-24T08:00:00')],
    ['Milk expired', at('2026-05-13T08:00:00')],
    ['Milk expired', at('2026-05-25T08:00:00')],
  ])
  await cancelFreezer1Notifications()
  expect(pending().map(([title]) => title)).toEqual([
    'Milk about to expire',
    'Milk about to expire',
  ])
})
