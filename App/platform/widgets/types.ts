/** What the widgets show, with every text ready. An `action` is the `type` that a tap sends to the app. */

export interface WidgetTile {
  title: string
  /** Of the newest entry; without one, what stands in its place. */
  value: string
  time: string
  action: string
}

export interface HomeFace {
  /** The milk in store, or why there is nothing to show. */
  headline: string
  more: { label: string; action: string }
  /** In the order of reading. */
  tiles: WidgetTile[]
  isRtl: boolean
}

export interface StopwatchFace {
  id: string
  title: string
  /** While it runs: the moment at which it would have shown 0. The system counts on from there. */
  countsFrom?: number
  /** Shown while it doesn't. */
  pausedText: string
  action: string
  buttons: { command: 'start' | 'pause' | 'stop'; label: string; action: string }[]
}

export interface LockScreenFace {
  /** What the system's settings call these notifications. */
  name: string
  /** With none, the lock screen is cleared. */
  stopwatches: StopwatchFace[]
}

export interface Widgets {
  /** Lets the system have the widget drawn while the app is closed. To be called by the entry. */
  register(): void
  showHome(face: HomeFace): Promise<void>
  /** One call at a time. iOS refuses the first stopwatch unless the app is in front. */
  showLockScreen(face: LockScreenFace): Promise<void>
}
