import { AppState } from 'react-native'
import * as Notifications from 'expo-notifications'

import { isAndroid } from '#/platform/os'

import {
  type ImmediateNotification,
  type LocalNotifications,
  type NotificationEvent,
  type Ring,
} from './types'

export type * from './types'

const { CALENDAR, DAILY, DATE, WEEKLY } = Notifications.SchedulableTriggerInputTypes

Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: true,
  }),
})

function contentOf({ title, body, data, pressAction }: ImmediateNotification) {
  return { title, body, data: { ...data, pressAction }, sound: 'default' }
}

type Trigger = Notifications.SchedulableNotificationTriggerInput

/**
 * An iPhone counts the seconds down to a moment, also while its clock is set right. By a date of the
 * calendar it goes by the clock, as Android does.
 */
function singleTrigger(at: number, channelId: string): Trigger {
  if (isAndroid) return { type: DATE, date: at, channelId }
  const date = new Date(at)
  return {
    type: CALENDAR,
    timezone: 'UTC',
    year: date.getUTCFullYear(),
    month: date.getUTCMonth() + 1,
    day: date.getUTCDate(),
    hour: date.getUTCHours(),
    minute: date.getUTCMinutes(),
    second: date.getUTCSeconds(),
  }
}

function triggerOf(ring: Ring, channelId: string): Trigger {
  if ('at' in ring) return singleTrigger(ring.at, channelId)
  const { weekday, ...time } = ring
  return weekday
    ? { type: WEEKLY, weekday, ...time, channelId }
    : { type: DAILY, ...time, channelId }
}

function pressed(response: Notifications.NotificationResponse): NotificationEvent['detail'] {
  const { identifier, content } = response.notification.request
  const { pressAction, ...data } = content.data ?? {}
  return {
    notification: {
      id: identifier,
      title: content.title ?? '',
      body: content.body ?? '',
      data,
    },
    pressAction: { id: typeof pressAction === 'string' ? pressAction : 'default' },
  }
}

let launchResponse = Notifications.getLastNotificationResponse()
// A restart of the app's own code, as after a change of writing direction, is no second launch.
Notifications.clearLastNotificationResponse()

let hasBeenInFront = AppState.currentState === 'active'
let backgroundHandler: ((event: NotificationEvent) => void | Promise<void>) | undefined

AppState.addEventListener('change', (state) => {
  hasBeenInFront ||= state === 'active'
})

Notifications.addNotificationResponseReceivedListener((response) => {
  // A push message can start the process without the app; the first press then launches it.
  if (!hasBeenInFront) launchResponse ??= response
  else if (AppState.currentState !== 'active') {
    void backgroundHandler?.({ type: 'press', detail: pressed(response) })
  }
})

export const notifications: LocalNotifications = {
  async createChannel({ id, name }) {
    // A channel that names no sound has the system's; "default" would be looked for as a file.
    await Notifications.setNotificationChannelAsync(id, {
      name,
      importance: Notifications.AndroidImportance.HIGH,
      enableVibrate: true,
      enableLights: false,
    })
  },

  async schedule(notification, ring) {
    await Notifications.scheduleNotificationAsync({
      identifier: notification.id,
      content: contentOf(notification),
      trigger: triggerOf(ring, notification.channelId),
    })
  },

  async pendingIds() {
    const pending = await Notifications.getAllScheduledNotificationsAsync()
    return pending.map(({ identifier }) => identifier)
  },

  async display(notification) {
    await Notifications.scheduleNotificationAsync({
      content: contentOf(notification),
      // A trigger that names only a channel means "now".
      trigger: { channelId: notification.channelId },
    })
  },

  cancel: (id) => Notifications.cancelScheduledNotificationAsync(id),

  async launchNotification() {
    return launchResponse && pressed(launchResponse).notification
  },

  onBackgroundEvent(handler) {
    backgroundHandler = handler
  },
}
