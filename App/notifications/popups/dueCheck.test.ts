import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { service } from '#/platform/notifications/index.test-twin'
import { timestampOf, toDate } from '#/shell/dates'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

import { removeReminder, repeatReminder } from '../reminders'
import { getReminderTime, repeatDueReminder } from './dueCheck'

const at = (time: string) => toDate(`2026-05-${time}`).getTime()
afterAll(replaceClock(() => at('11 09:00:20')))

beforeEach(async () => {
  // The scheduler tells the console about the permission each time.
  jest.spyOn(console, 'log').mockImplementation()
  localStorage.setItem('permission:notifications', 'granted')
  await keyValueStore.setItem('user_name', 'nora')
  await saveLocal(
    'ReminderSchema',
    [
      { id: '1', time: '11 09:00', reminderName: 'Pumping' },
      { id: '2', time: '11 09:00', userName: 'leyla' },
      { id: '3', time: '08 07:00', repeatType: true, description: 'Vitamin D' },
      { id: '4', time: '10 07:00' },
    ].map(({ time, ...rest }) => ({ userName: 'nora', ...rest, time: timestampOf(at(time)) })),
  )
})

const stored = (id: string) => readRecords('ReminderSchema', { id })

test("the user's own reminder rings, and only an overdue one that repeats moves on", async () => {
  expect(await getReminderTime()).toMatchObject([{ id: '1' }])
  expect(service.displayed).toMatchObject([{ body: expect.stringContaining('Pumping May 11') }])
  expect(await stored('3')).toMatchObject([
    { time: timestampOf(at('12 07:00')), description: 'Vitamin D' },
  ])
  expect(service.pending.get('3')).toMatchObject({ time: at('12 07:00'), repeats: 'daily' })
  expect(await stored('4')).toMatchObject([{ time: timestampOf(at('10 07:00')) }])
})

test('a deleted reminder has no alert, and a late repeat does not bring it back', async () => {
  await getReminderTime()
  await removeReminder('3')
  await repeatReminder('3', timestampOf(at('13 07:00')))
  expect(await stored('3')).toEqual([])
  expect(service.pending.has('3')).toBe(false)
})

test('a countdown that is repeated rounds late has its next round scheduled at once', async () => {
  const countdown = { reminderType: 'Countdown', countdownHours: 2, repeatType: true }
  await saveLocal('ReminderSchema', [{ id: '5', time: timestampOf(at('11 04:00')), ...countdown }])
  const [due] = await stored('5')
  await repeatDueReminder(due!)
  expect(service.pending.get('5')).toMatchObject({ time: at('11 10:00') })
})
