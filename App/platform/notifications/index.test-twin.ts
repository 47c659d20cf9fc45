/** For unit tests: a notification service that tests look into and that delivers nothing. */
import { now } from '#/platform/clock'

import { accept, type Pending } from './pending'
import {
  type ImmediateNotification,
  type LocalNotifications,
  type NotificationChannel,
  type NotificationEvent,
  type PressedNotification,
} from './types'

export type * from './types'

export const service = {
  pending: new Map<string, Pending>(),
  displayed: [] as ImmediateNotification[],
  /** Ids of notifications that it will not take. */
  refused: new Set<string>(),
  launchedBy: null as PressedNotification | null,
  channels: [] as NotificationChannel[],
  pressInBackground: (() => {}) as (event: NotificationEvent) => void | Promise<void>,
}

export const notifications: LocalNotifications = {
  async createChannel(channel) {
    service.channels.push(channel)
  },
  async schedule(notification, time, repeats) {
    if (service.refused.has(notification.id)) throw new Error('Refused')
    service.pending.set(notification.id, accept(notification, time, repeats, now()))
  },
  async display(notification) {
    service.displayed.push(notification)
  },
  async cancel(id) {
    service.pending.delete(id)
  },
  async launchNotification() {
    return service.launchedBy
  },
  onBackgroundEvent(handler) {
    service.pressInBackground = handler
  },
}
