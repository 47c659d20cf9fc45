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

export type Repetition = 'daily' | 'never'

export interface LocalNotifications {
  createChannel(channel: NotificationChannel): Promise<void>
  /**
   * Replaces a pending notification of the same id. One that repeats daily is first due at `time`
   * or, when that has passed, at its next occurrence; a single one must lie ahead.
   */
  schedule(notification: LocalNotification, time: number, repeats: Repetition): Promise<void>
  /** Shows a notification at once, beside those that are there already. */
  display(notification: ImmediateNotification): Promise<void>
  /** Does nothing when none is pending. */
  cancel(id: string): Promise<void>
  /** The notification whose press started the app, for as long as the process lives. */
  launchNotification(): Promise<PressedNotification | null>
  /** Presses that bring a running app to the front. The handler registered last is the only one. */
  onBackgroundEvent(handler: (event: NotificationEvent) => void | Promise<void>): void
}
