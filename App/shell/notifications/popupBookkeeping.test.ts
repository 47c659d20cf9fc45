import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { setPhoneTimeZone } from '#/testing/phoneTimeZone'
import { readStoredList } from '#/storage/storedList'

import {
  cancelBCANotifications,
  cancelBdayNotifications,
  checkDays,
  checkDaysDiff,
  scheduleBdayNotification,
} from './popupBookkeeping'

// Its clocks change on 29 March.
setPhoneTimeZone('Europe/Zurich')

test.each([
  ['2026-03-25', 0, false],
  ['2026-03-26', 1, true],
  ['2026-04-08', 14, true],
  ['2026-04-09', 15, false],
  ['2026-03-11', -14, false],
])('on 25 March, %s is %i days ahead', (date, days, isSoon) => {
  const lateEvening = new Date('2026-03-25T23:30:00').getTime()
  expect(checkDays(date, lateEvening)).toBe(days)
  expect(checkDaysDiff(date, lateEvening)).toBe(isSoon)
})

const time = '2026-05-10 12:00:00'

test('birthday entries of two babies stored at once are both kept, and each goes by itself', async () => {
  const { SCHEDULED_NOTIFICATIONS, NEVER_SHOW_BABY_BIRTHDAY_NOTIFICATION } = GlobalConstants
  await keyValueStore.setItem(NEVER_SHOW_BABY_BIRTHDAY_NOTIFICATION, 'ada')
  await Promise.all(
    ['ada', 'bela'].map((id) => scheduleBdayNotification((entries) => [...entries, { id, time }])),
  )
  expect(await keyValueStore.getItem(NEVER_SHOW_BABY_BIRTHDAY_NOTIFICATION)).toBeNull()
  await cancelBdayNotifications('ada')
  expect(await readStoredList(SCHEDULED_NOTIFICATIONS)).toEqual([{ id: 'bela', time }])
})

test('a cancel that is called right after a schedule has the last word', async () => {
  await Promise.all([
    scheduleBdayNotification(() => [{ id: 'ada', time }]),
    cancelBdayNotifications('ada'),
  ])
  expect(await readStoredList(GlobalConstants.SCHEDULED_NOTIFICATIONS)).toEqual([])
})

test('an answered questionnaire is marked for its baby and its moment alone', async () => {
  const { BCA_BEFORE_BIRTH_NOTIFICATION, BCA_AFTER_BIRTH_NOTIFICATION } = GlobalConstants
  const open = ['ada', 'bela'].map((id) => ({ id, completed: 'false', time }))
  await keyValueStore.setItem(BCA_BEFORE_BIRTH_NOTIFICATION, JSON.stringify(open))
  await keyValueStore.setItem(BCA_AFTER_BIRTH_NOTIFICATION, JSON.stringify(open))
  await cancelBCANotifications('bela', 'preBca')
  expect(await readStoredList(BCA_BEFORE_BIRTH_NOTIFICATION)).toEqual([
    open[0],
    { ...open[1], completed: 'true' },
  ])
  expect(await readStoredList(BCA_AFTER_BIRTH_NOTIFICATION)).toEqual(open)
})
