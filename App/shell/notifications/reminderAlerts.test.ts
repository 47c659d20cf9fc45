/*
 * These tests run the scheduling of reminders against the notification service's test twin, with
 * the clock held at noon on May 10, 2026. The stored rows are written once and shared, while the
 * twin's pending and refused entries are emptied before each test. A scheduling test sets the
 * permission first, then reads from the twin what is left pending.
 */
import { replaceClock } from '#/platform/clock'
import { service } from '#/platform/notifications/index.test-twin'
import { formatDate } from '#/shell/dates'
import { saveLocal } from '#/storage/writes'

import { reminderTimeText, scheduleReminderNotification } from './reminderAlerts'

const at = (text: string) => new Date(text).getTime()

const restoreClock = replaceClock(() => at('2026-05-10T12:00:00'))
afterAll(restoreClock)

// The scheduler tells the console about the permission each time.
beforeAll(() => void jest.spyOn(console, 'log').mockImplementation())

// The literals carry no offset and so are read in the machine's zone, here as in `at`; storing
// them with their offset keeps the expected times right in every zone.
beforeAll(() =>
  saveLocal(
    'ReminderSchema',
    [
      { id: '1', time: '2026-05-10T18:00:00', repeatType: false },
      { id: '2', time: '2026-05-10T09:00:00', repeatType: false },
      { id: '3', time: '2026-05-02T09:00:00', repeatType: true, reminderType: 'Countdown' },
      { id: '4', time: '2026-05-12T09:00:00', repeatType: true },
      { id: '5', time: '2026-05-10T20:00:00', repeatType: false, userName: 'another account' },
    ].map((reminder) => ({
      reminderName: 'Pumping',
      reminderType: 'FixedTime',
      ...reminder,
      time: formatDate(reminder.time, 'YYYY-MM-DDTHH:mm:ssZ'),
    })),
  ),
)

beforeEach(() => {
  service.pending.clear()
  service.refused.clear()
})

test('every reminder is pending at its next occurrence; what the service refuses stops no other', async () => {
  localStorage.setItem('permission:notifications', 'granted')
  service.refused.add('1')
  const warning = jest.spyOn(console, 'warn').mockImplementation()
  await scheduleReminderNotification()
  warning.mockRestore()

  const pending = [...service.pending].map(([id, { time, repeats }]) => [id, time, repeats])
  // Reminder 1 is the refused one. Reminder 2 was due at 09:00, three hours ago, and doesn't
  // repeat. Reminder 3 began on May 2, so its next 09:00 is tomorrow's.
  expect(pending.sort()).toEqual([
    ['3', at('2026-05-11T09:00:00'), 'daily'],
    ['4', at('2026-05-12T09:00:00'), 'daily'],
    ['5', at('2026-05-10T20:00:00'), 'never'],
  ])
  // The body still names the stored first time, May 2, though the alert rings on May 11.
  expect(service.pending.get('3')?.notification).toMatchObject({
    title: 'Reminder',
    body: 'Pumping May 2, 2026 , 09:00',
    data: { id: 3, screen: { screen: 'ReminderScreen', reminderType: 'Countdown' } },
  })
})

test.each(['provisional', 'denied'])(
  'with a %s permission nothing is scheduled',
  async (status) => {
    localStorage.setItem('permission:notifications', status)
    await scheduleReminderNotification()
    expect(service.pending.size).toBe(0)
  },
)

test('the time of a reminder on either clock', () => {
  expect(reminderTimeText('2026-12-03T14:05:00', false)).toBe('December 3, 2026 , 02:05 PM')
  expect(reminderTimeText('2026-12-03T14:05:00', true)).toBe('December 3, 2026 , 14:05')
})
