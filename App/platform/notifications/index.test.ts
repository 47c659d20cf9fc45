import { type NotificationRequestInput } from 'expo-notifications'

import { replaceClock } from '#/platform/clock'

import { notifications } from './index'

/** The phone's service, as far as it is asked: what is pending, by key. */
jest.mock('expo-notifications', () => {
  const pending = new Map<string, unknown>()
  return {
    SchedulableTriggerInputTypes: { DAILY: 'daily', DATE: 'date' },
    setNotificationHandler: () => {},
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
    cancelScheduledNotificationAsync: async (key: string) => void pending.delete(key),
    scheduleNotificationAsync: async (request: NotificationRequestInput) =>
      void pending.set(request.identifier ?? '', request.trigger),
    pending,
  }
})

const { pending } = jest.requireMock<{ pending: Map<string, { type: string; date: unknown }> }>(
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

const at = (text: string) => new Date(text).getTime()

test('a daily repeat that starts in some days is handed over day by day until its first day is next', async () => {
  let moment = at('2026-05-10T12:00:00')
  const restoreClock = replaceClock(() => moment)
  const first = at('2026-05-20T09:00:00')

  await notifications.schedule(reminder, first, 'daily')
  expect([...pending.keys()]).toEqual(['12', '12/1', '12/2', '12/3', '12/4', '12/5', '12/6'])
  expect(pending.get('12/6')).toMatchObject({ type: 'date', date: at('2026-05-26T09:00:00') })

  moment = at('2026-05-19T12:00:00')
  await notifications.schedule(reminder, first, 'daily')
  expect([...pending]).toEqual([
    ['12', { type: 'daily', hour: 9, minute: 0, channelId: 'talvessa' }],
  ])
  restoreClock()
})

test('cancelling withdraws every day, also when it directly follows the scheduling', async () => {
  void notifications.schedule(reminder, at('2999-01-01T09:00:00'), 'daily')
  await notifications.cancel('12')
  expect(pending.size).toBe(0)
})

test('a press on any of the days reports the notification under its own id', async () => {
  expect(await notifications.launchNotification()).toEqual({
    id: '12',
    title: 'Reminder',
    body: 'Pump',
    data: { id: 12 },
  })
})
