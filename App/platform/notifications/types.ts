/** A notification that the app itself sends. */
export interface LocalNotification {
  id: string
  title: string
  body: string
  /** Written as JSON; comes back with the press. */
  data: object
  /** Tells the presses on different kinds of notification apart. */
  pressAction: string
  /** The channel, made by `createChannel`, whose sound and importance it has on Android. */
  channelId: string
}

export type ImmediateNotification = Omit<LocalNotification, 'id'>

/** What the service says about a notification that the user pressed. */
export interface PressedNotification {
  id: string
  title: string
  body: string
  /** From the phone's store, where an older version of the app may have put it. */
  data: unknown
}

export interface NotificationEvent {
  type: 'press'
  detail: { notification: PressedNotification; pressAction: { id: string } }
}

/** Alerts of a channel come up over other apps, sound and vibrate. */
export interface NotificationChannel {
  id: string
  name: string
}

/**
 * When a notification rings: at one moment, or from now on whenever the clock on the wall shows this
 * time, every day or on one weekday (1 is Sunday).
 */
export type Ring = { at: number } | { hour: number; minute: number; weekday?: number }

export interface LocalNotifications {
  createChannel(channel: NotificationChannel): Promise<void>
  /**
   * Replaces a pending notification of the same id. A single moment must lie ahead. An iPhone keeps 64
   * and drops any other without a word; Android refuses about the 500th.
   */
  schedule(notification: LocalNotification, ring: Ring): Promise<void>
  /** The ids of those that are still to ring. */
  pendingIds(): Promise<readonly string[]>
  /** Shows a notification at once, beside those that are there already. */
  display(notification: ImmediateNotification): Promise<void>
  /** Does nothing when none is pending. */
  cancel(id: string): Promise<void>
  /** The notification whose press started the app, for as long as the process lives. */
  launchNotification(): Promise<PressedNotification | null>
  /** Presses that bring a running app to the front. The handler registered last is the only one. */
  onBackgroundEvent(handler: (event: NotificationEvent) => void | Promise<void>): void
}
