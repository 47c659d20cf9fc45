/*
 * Runs the due check on stored reminders, with a clock that the tests move by hand. `remind`
 * writes a record, a check or an answer acts on it, and the effect shows in the store, in the
 * displayed notifications or in calls that close the list. The check remembers in module state
 * which repeating reminders rang, so one check builds on the one before, even across tests.
 */
import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { service } from '#/platform/notifications/index.test-twin'
import { timestampOf, toDate } from '#/shell/dates'
import { NavigationService } from '#/shell/navigation'
import { readRecords } from '#/storage/reads'
import { type ReminderSchema } from '#/storage/records'
import { saveLocal } from '#/storage/writes'

import { removeReminder, repeatReminder } from '../reminders'
import { getReminderTime, repeatDueReminder } from './dueCheck'

const at = (text: string) => toDate(`2026-05-${text}`).getTime()

let time = 0
afterAll(replaceClock(() => time))

/**
 * `changes` comes last, so a test can replace the user, the type or the time.
 */
async function remind(id: string, due: string, changes: Partial<ReminderSchema> = {}) {
  const reminder = { reminderName: 'Pumping', reminderType: 'FixedTime', userName: 'nora' }
  await saveLocal('ReminderSchema', [{ ...reminder, id, time: timestampOf(at(due)), ...changes }])
}

const daily = { repeatType: true }
const everyTwoHours = { reminderType: 'Countdown', repeatType: true, countdownHours: 2 }

beforeEach(async () => {
  time = at('11 09:00:20')
  service.displayed = []
  await keyValueStore.setItem('user_name', 'nora')
})

const stored = async (id: string) => (await readRecords('ReminderSchema', { id }))[0]

test("the user's own reminders ring; only a countdown that has passed is written anew", async () => {
  await remind('1', '11 09:00')
  await remind('2', '11 09:00', { userName: 'leyla' })
  await remind('3', '08 09:00', daily)
  await remind('4', '10 07:00')
  await remind('5', '11 08:00', { ...everyTwoHours, description: 'Vitamin D' })
  // At 09:00:20, 1 is in its minute and 3 falls on today's 09:00. 2 belongs to another user, 4
  // passed yesterday, and 5 has moved on from 08:00 to 10:00.
  expect((await getReminderTime()).map(({ id }) => id)).toEqual(['1', '3'])
  expect(service.displayed.map(({ body }) => body)).toEqual(
    Array.from({ length: 2 }, () => 'Pumping May 11, 2026 , 09:00'),
  )
  const times = await Promise.all(['3', '4', '5'].map(stored))
  expect(times).toMatchObject([
    { time: timestampOf(at('08 09:00')) },
    { time: timestampOf(at('10 07:00')) },
    { time: timestampOf(at('11 10:00')), description: 'Vitamin D' },
  ])
})

test('an open list closes once the minute of a repeating reminder is over', async () => {
  const close = jest.spyOn(NavigationService, 'popToTopStack').mockImplementation()
  jest.spyOn(NavigationService, 'routeInFront').mockReturnValue('ReminderScreen')
  await remind('3', '08 09:00', daily)
  await getReminderTime()
  expect(close).not.toHaveBeenCalled()
  // At 09:01:20 the daily reminder is next due tomorrow, so its id is missing from the due ones
  // and the list closes. That check also empties the remembered ids, so the one after it must not
  // close the list again.
  time += 60_000
  await getReminderTime()
  await getReminderTime()
  expect(close).toHaveBeenCalledTimes(1)
  jest.restoreAllMocks()
})

test('a late repeat does not bring a deleted reminder back', async () => {
  await remind('3', '08 07:00', daily)
  await removeReminder('3')
  await repeatReminder('3', timestampOf(at('13 07:00')))
  expect(await stored('3')).toBeUndefined()
})

test('a countdown that is repeated rounds late goes on with its next round', async () => {
  await remind('5', '11 04:00', everyTwoHours)
  // One round after 04:00 is 06:00, which has passed too. From there, 3 hours and 20 seconds need
  // two more rounds of two hours, which gives 10:00.
  await repeatDueReminder((await stored('5'))!)
  expect(await stored('5')).toMatchObject({ time: timestampOf(at('11 10:00')) })
})
