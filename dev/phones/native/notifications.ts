/** Notifications are taken, and never shown. */
import { accepts, expoModule, granted, type Play, resolves } from './played'

/**
 * All modules of this package go through here, so its name stands in one place. Without `members`
 * the module is linked but has no functions.
 */
const part = (name: string, members?: object) => expoModule('expo-notifications', name, members)

function scheduler() {
  // Belongs to one installation of the modules: the next call of `notifications` starts with
  // nothing pending.
  const pending = new Map<string, object>()
  return part('ExpoNotificationScheduler', {
    async scheduleNotificationAsync(identifier: string, content: object, trigger: object | null) {
      // A second notification with the same identifier replaces the first. Nothing here lets a
      // trigger fire, so an entry stays until it is cancelled, also one whose trigger is null.
      pending.set(identifier, { identifier, content, trigger })
      return identifier
    },
    // A new array each time, so changing it doesn't touch what is pending.
    getAllScheduledNotificationsAsync: async () => [...pending.values()],
    async cancelScheduledNotificationAsync(identifier: string) {
      // An identifier that isn't pending is passed over without an error.
      pending.delete(identifier)
    },
  })
}

export const notifications: Play = ({ fault }) => [
  part('ExpoNotificationPermissionsModule', {
    getPermissionsAsync: granted,
    requestPermissionsAsync: granted,
  }),
  scheduler(),
  part('ExpoNotificationsEmitter', {
    getLastNotificationResponse: () => null,
    ...accepts('clearLastNotificationResponse'),
  }),
  part('ExpoNotificationChannelManager', {
    // A channel without a sound is accepted and not kept.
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
