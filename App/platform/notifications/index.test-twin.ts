/** For unit tests: a notification service that tests look into, and that rings only when they say so. */
import { now } from '#/platform/clock'

import { accept, afterRinging, type Pending } from './pending'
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

  /** Rings what is due until `end`, in turn, as a phone does whose app is closed. */
  ringUntil(end: number): Pending[] {
    const rung: Pending[] = []
    for (;;) {
      const pending = [...service.pending.values()]
      const next = Math.min(...pending.map(({ time }) => time))
      if (next > end) return rung
      rung.push(...pending.filter(({ time }) => time === next))
      service.pending.clear()
      for (const item of afterRinging(pending, next)) {
        service.pending.set(item.notification.id, item)
      }
    }
  },
}

export const notifications: LocalNotifications = {
  async createChannel(channel) {
    service.channels.push(channel)
  },
  async schedule(notification, ring) {
    const { id } = notification
    if (service.refused.has(id)) throw new Error('Refused')
    const others = service.pending.size - (service.pending.has(id) ? 1 : 0)
    const accepted = accept(notification, ring, now(), others)
    if (accepted) service.pending.set(id, accepted)
  },
  async pendingIds() {
    return [...service.pending.keys()]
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
