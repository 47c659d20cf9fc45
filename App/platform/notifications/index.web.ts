/**
 * The browser's notification service. What is pending lies in the page's storage under
 * "notifications:pending" and survives a reload; what falls due while the page is closed is shown
 * when it opens again.
 */
import { now } from '#/platform/clock'

import { showBanner } from './banner'
import { accept, afterRinging, type Pending } from './pending'
import {
  type LocalNotification,
  type LocalNotifications,
  type NotificationEvent,
  type PressedNotification,
} from './types'

export type * from './types'

const pendingKey = 'notifications:pending'
const launchKey = 'notifications:launch'

function readPending(): Pending[] {
  return JSON.parse(localStorage.getItem(pendingKey) ?? '[]')
}

function writePending(pending: readonly Pending[]): void {
  localStorage.setItem(pendingKey, JSON.stringify(pending))
}

let backgroundHandler: ((event: NotificationEvent) => void | Promise<void>) | undefined

/** Where the app was when a notification arrived decides what a press on it does. */
type Arrival = 'whileClosed' | 'inBackground' | 'inFront'

const arrivalNow = (): Arrival =>
  document.visibilityState === 'hidden' ? 'inBackground' : 'inFront'

function show(notification: LocalNotification, arrival: Arrival): void {
  const { id, title, body, data, pressAction } = notification
  const pressed: PressedNotification = { id, title, body, data }
  const press = () => {
    if (arrival === 'whileClosed') {
      sessionStorage.setItem(launchKey, JSON.stringify(pressed))
      window.location.reload()
    } else if (arrival === 'inBackground') {
      void backgroundHandler?.({
        type: 'press',
        detail: { notification: pressed, pressAction: { id: pressAction } },
      })
    }
  }
  if (arrival === 'inBackground' && window.Notification?.permission === 'granted') {
    const shown = new Notification(title, { body, tag: id })
    shown.onclick = () => {
      window.focus()
      shown.close()
      press()
    }
  } else showBanner(notification, press)
}

function deliverDue(arrival: Arrival): void {
  const pending = readPending()
  const due = pending.filter(({ time }) => time <= now())
  if (due.length === 0) return
  writePending(afterRinging(pending, now()))
  due.forEach(({ notification }) => show(notification, arrival))
}

/** Starts with the first use, since a page that only frames the app must not deliver anything. */
let launch: PressedNotification | null | undefined
function start(): void {
  if (launch !== undefined) return
  launch = JSON.parse(sessionStorage.getItem(launchKey) ?? 'null')
  sessionStorage.removeItem(launchKey)
  deliverDue('whileClosed')
  setInterval(() => deliverDue(arrivalNow()), 1000)
}

export const notifications: LocalNotifications = {
  // The browser has no channels.
  async createChannel() {
    start()
  },

  async schedule(notification, ring) {
    start()
    const others = readPending().filter((item) => item.notification.id !== notification.id)
    const accepted = accept(notification, ring, now(), others.length)
    if (accepted) writePending([...others, accepted])
  },

  async pendingIds() {
    start()
    return readPending().map(({ notification }) => notification.id)
  },

  async display(notification) {
    show({ ...notification, id: '' }, arrivalNow())
  },

  async cancel(id) {
    writePending(readPending().filter(({ notification }) => notification.id !== id))
  },

  async launchNotification() {
    start()
    return launch ?? null
  },

  onBackgroundEvent(handler) {
    backgroundHandler = handler
  },
}
