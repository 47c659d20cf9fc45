/** Notifications are taken, and never shown. */
import { accepts, expoModule, granted, type Play, resolves } from './played'

const part = (name: string, members?: object) => expoModule('expo-notifications', name, members)

interface Trigger {
  timestamp?: number
}

/** Milliseconds. A moment that was still ahead when the app looked may have passed on a busy machine. */
const onItsWay = 60_000

export const notifications: Play = ({ os, clock, fault }) => [
  part('ExpoNotificationPermissionsModule', {
    getPermissionsAsync: granted,
    requestPermissionsAsync: granted,
  }),
  part('ExpoNotificationScheduler', {
    async scheduleNotificationAsync(id: string, _content: object, trigger?: Trigger | null) {
      const isPast = (trigger?.timestamp ?? Infinity) < clock.now() - onItsWay
      if (os === 'ios' && isPast) throw new Error('The time interval must be greater than 0')
      return id
    },
    ...resolves('cancelScheduledNotificationAsync'),
  }),
  part('ExpoNotificationsEmitter', {
    getLastNotificationResponse: () => null,
    ...accepts('clearLastNotificationResponse'),
  }),
  part('ExpoNotificationChannelManager', {
    async setNotificationChannelAsync(_id: string, { sound }: { sound?: string }) {
      // Any name is taken for that of a file in the app's package, also "default".
      if (sound) fault(`The app's package has no sound "${sound}".`)
    },
  }),
  part('ExpoBackgroundNotificationTasksModule', resolves('registerTaskAsync')),
  part('NotificationsServerRegistrationModule', { getRegistrationInfoAsync: async () => null }),
  part('ExpoBadgeModule'),
  part('ExpoNotificationCategoriesModule'),
  part('ExpoNotificationChannelGroupManager'),
  part('ExpoNotificationPresenter'),
  part('ExpoNotificationsHandlerModule'),
  part('ExpoPushTokenManager'),
  part('ExpoTopicSubscriptionModule'),
  expoModule('expo-task-manager', 'ExpoTaskManager', { EVENT_NAME: 'TaskManager.executeTask' }),
  expoModule('exact-alarms', 'ExactAlarms', { areAllowed: async () => true }),
]
