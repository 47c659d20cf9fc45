/** Hands the app's notifications to the phone's service. Nobody who calls learns, or has to, whether one was taken. */
import { now } from '#/platform/clock'
import { notifications } from '#/platform/notifications'
import { permissions } from '#/platform/permissions'

import { type NotificationData, type ScreenTarget } from './notificationData'

const channel = { id: 'talvessa', name: 'talvessa' }

/** A notification's id has to be a number that fits into 32 bits. */
export const newNotificationId = () => String(Math.floor(Math.random() * 1_000_000_000))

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

/**
 * Replaces the pending notification of the same id. A daily one whose time has passed is due at its
 * next occurrence; a single one whose time has passed is left out.
 */
export async function ScheduleLocalNotification(
  fireTime: Date | number,
  title: string,
  body: string,
  id: number | string,
  screen: ScreenTarget,
  isDaily = false,
): Promise<void> {
  const time = Number(fireTime)
  const isAhead = isDaily ? !Number.isNaN(time) : time > now()
  if (!isAhead || !(await checkNotificationPermission())) return
  const data: NotificationData = { id, screen }
  try {
    await notifications.schedule(
      {
        id: String(id),
        title,
        body,
        data,
        pressAction: 'default',
        channelId: channel.id,
      },
      time,
      isDaily ? 'daily' : 'never',
    )
  } catch (error) {
    console.warn(`The notification ${id} was refused`, error)
  }
}

export { ScheduleLocalNotification as ScheduleReminderLocalNotification }
