/** Presses on the app's notifications while it is not in front. */
import { type NotificationEvent } from '#/platform/notifications'
import { NavigationService } from '#/shell/navigation'

export function logNotificationEvent({ type, detail }: NotificationEvent): void {
  console.log('Notification', detail.notification.id, type, detail.pressAction.id)
}

/** A reminder leads to the tabs; the app itself is brought forward by the press. */
export function handleBackgroundNotification(event: NotificationEvent): void {
  logNotificationEvent(event)
  if (event.detail.pressAction.id === 'reminder') NavigationService.navigate('Tabs')
}
