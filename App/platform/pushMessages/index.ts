import { AppState } from 'react-native'
import * as Notifications from 'expo-notifications'
import * as TaskManager from 'expo-task-manager'

import { type PushMessages } from './types'

export type * from './types'

const taskName = 'push-message'

export const pushMessages: PushMessages = {
  onBackgroundMessage(handler) {
    TaskManager.defineTask<Notifications.NotificationTaskPayload>(taskName, async ({ data }) => {
      // The task also runs in front, and on Android for a press on a notification.
      if (AppState.currentState === 'active' || 'actionIdentifier' in data) return
      handler({ data: data.data })
    })
    Notifications.registerTaskAsync(taskName).catch((reason) =>
      console.warn('Push messages are not available', reason),
    )
  },
}
