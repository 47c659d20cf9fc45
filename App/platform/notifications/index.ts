import { AppState } from 'react-native'
import * as Notifications from 'expo-notifications'

import { now } from '#/platform/clock'

import { canRepeatFromNow, daysFrom } from './occurrences'
import {
  type ImmediateNotification,
  type LocalNotification,
  type LocalNotifications,
  type NotificationEvent,
} from './types'

export type * from './types'

/**
 * The service's daily repeat can't wait for a first day. Until that day is the next one, the alerts
 * of its first week are handed over one by one; scheduling again in that week, which every change
 * of a reminder does, turns them into the endless repeat.
 */
const separateDays = 7

/** Keys of the separate days: the notification's own id, then "id/1", "id/2" and so on. */
const dayKeys = (id: string) =>
  Array.from({ length: separateDays }, (_, day) => (day === 0 ? id : `${id}/${day}`))

const { DAILY, DATE } = Notifications.SchedulableTriggerInputTypes

Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: true,
  }),
})

/** One call is several requests to the service; two calls for one id must not mix theirs. */
let lastCall: Promise<void> = Promise.resolve()
function inTurn(call: () => Promise<void>): Promise<void> {
  const result = lastCall.then(call)
  lastCall = result.catch(() => {})
  return result
}

async function withdraw(keys: string[]): Promise<void> {
  await Promise.all(keys.map((key) => Notifications.cancelScheduledNotificationAsync(key)))
}

function contentOf({ title, body, data, pressAction }: ImmediateNotification) {
  return { title, body, data: { ...data, pressAction }, sound: 'default' }
}

function hand(
  notification: LocalNotification,
  key: string,
  trigger: Notifications.SchedulableNotificationTriggerInput,
): Promise<string> {
  return Notifications.scheduleNotificationAsync({
    identifier: key,
    content: contentOf(notification),
    trigger,
  })
}

function pressed(response: Notifications.NotificationResponse): NotificationEvent['detail'] {
  const { identifier, content } = response.notification.request
  const { pressAction, ...data } = content.data ?? {}
  return {
    notification: {
      id: identifier.replace(/\/\d+$/, ''),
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

  schedule: (notification, time, repeats) =>
    inTurn(async () => {
      const { id, channelId } = notification
      const keys = dayKeys(id)
      if (repeats === 'daily' && !canRepeatFromNow(time, now())) {
        const days = daysFrom(time, separateDays)
        await Promise.all(
          keys.map((key, day) =>
            hand(notification, key, { type: DATE, date: days[day] ?? time, channelId }),
          ),
        )
        return
      }
      await withdraw(keys.slice(1))
      const date = new Date(time)
      await hand(
        notification,
        id,
        repeats === 'daily'
          ? { type: DAILY, hour: date.getHours(), minute: date.getMinutes(), channelId }
          : { type: DATE, date, channelId },
      )
    }),

  async display(notification) {
    await Notifications.scheduleNotificationAsync({
      content: contentOf(notification),
      // A trigger that names only a channel means "now".
      trigger: { channelId: notification.channelId },
    })
  },

  cancel: (id) => inTurn(() => withdraw(dayKeys(id))),

  async launchNotification() {
    return launchResponse && pressed(launchResponse).notification
  },

  onBackgroundEvent(handler) {
    backgroundHandler = handler
  },
}
