/*
 * Runs the phone's notification code against a small in-memory service that replaces the library.
 * Scheduling is checked by the trigger that reaches this service, cancelling by the ids that
 * remain. The press is there from the start, because the module asks for the last response once,
 * while it loads.
 */
import { type NotificationRequestInput } from 'expo-notifications'

import { isIos } from '#/platform/os'

import { notifications } from './index'

/** The phone's service, as far as it is asked: what is pending, by id. */
jest.mock('expo-notifications', () => {
  const pending = new Map<string, NotificationRequestInput>()
  return {
    SchedulableTriggerInputTypes: {
      CALENDAR: 'calendar',
      DAILY: 'daily',
      DATE: 'date',
      WEEKLY: 'weekly',
    },
    setNotificationHandler: () => {},
    // The press action travels inside `data`, as `schedule` packs it, so the last test can see it
    // taken out again.
    getLastNotificationResponse: () => ({
      notification: {
        request: {
          identifier: '12/3',
          content: { title: 'Reminder', body: 'Pump', data: { id: 12, pressAction: 'default' } },
        },
      },
    }),
    clearLastNotificationResponse: () => {},
    addNotificationResponseReceivedListener: () => {},
    getAllScheduledNotificationsAsync: async () => [...pending.values()],
    cancelScheduledNotificationAsync: async (id: string) => void pending.delete(id),
    // Scheduling under an id that is already pending replaces the earlier request.
    scheduleNotificationAsync: async (request: NotificationRequestInput) =>
      void pending.set(request.identifier ?? '', request),
    pending,
  }
})

/**
 * The same map that the mocked functions use, so the tests can read the whole request.
 */
const { pending } = jest.requireMock<{ pending: Map<string, NotificationRequestInput> }>(
  'expo-notifications',
)

const reminder = {
  id: '12',
  title: 'Reminder',
  body: 'Pump',
  data: { id: 12 },
  pressAction: 'default',
  channelId: 'talvessa',
}

/**
 * `Date.UTC` counts months from 0, so 4 is May, while the calendar trigger counts from 1 and
 * expects 5.
 */
const at = Date.UTC(2026, 4, 20, 9, 0, 30)
const onTheCalendar = { year: 2026, month: 5, day: 20, hour: 9, minute: 0, second: 30 }

test.each([
  [
    { at },
    isIos
      ? { type: 'calendar', timezone: 'UTC', ...onTheCalendar }
      : { type: 'date', date: at, channelId: 'talvessa' },
  ],
  [
    { hour: 9, minute: 5 },
    { type: 'daily', hour: 9, minute: 5, channelId: 'talvessa' },
  ],
  [
    { weekday: 1, hour: 9, minute: 5 },
    { type: 'weekly', weekday: 1, hour: 9, minute: 5, channelId: 'talvessa' },
  ],
])('%j is handed over as the phone understands it', async (ring, trigger) => {
  await notifications.schedule(reminder, ring)
  expect(pending.get('12')?.trigger).toEqual(trigger)
  expect(await notifications.pendingIds()).toEqual(['12'])
  // The rows share one map and one id; cancelling leaves it empty for the next row.
  await notifications.cancel('12')
  expect(await notifications.pendingIds()).toEqual([])
})

// Clearing the library's note at load must not lose the press: the module keeps its own copy.
test('a press reports the notification', async () => {
  expect(await notifications.launchNotification()).toEqual({
    id: '12/3',
    title: 'Reminder',
    body: 'Pump',
    data: { id: 12 },
  })
})
