/** Hands the app's notifications to the phone's service. */
import { notifications, type Ring } from '#/platform/notifications'
import { permissions } from '#/platform/permissions'

import { type NotificationData, type ScreenTarget } from './notificationData'

const channel = { id: 'talvessa', name: 'talvessa' }

/** To be called once when the app starts: Android shows nothing without its channel. */
export function createNotificationChannel(): Promise<void> {
  return notifications.createChannel(channel)
}

/** Only a full permission counts: what the phone lets through silently would wake nobody. */
export async function checkNotificationPermission(): Promise<boolean> {
  const [status] = await permissions.check(['notifications'])
  if (status === 'granted') console.log('Notification permissions has been authorized')
  if (status === 'denied' || status === 'blocked') {
    console.log('Notification permissions has been denied')
  }
  return status === 'granted'
}

/** What the phone rings for by itself, also while the app is closed. */
export interface Alert {
  id: string
  title: string
  body: string
  ring: Ring
  /** Where a press leads. */
  screen: ScreenTarget
}

/** Replaces the pending alert of the same id. False if the phone refuses it. */
export async function ScheduleLocalNotification(alert: Alert): Promise<boolean> {
  const { id, title, body, ring, screen } = alert
  const data: NotificationData = { id, screen }
  try {
    await notifications.schedule(
      { id, title, body, data, pressAction: 'default', channelId: channel.id },
      ring,
    )
    return true
  } catch (error) {
    console.warn(`The notification ${id} was refused`, error)
    return false
  }
}
