/** What the widget, the lock screen, a notification or the voice assistant asks of a single stopwatch. */
import { type ShortcutAction } from '#/state/app'
import { type TimerState } from '#/state/timer'

export type SingleStopwatch = 'sleep' | 'pumping'

export function commandFor(
  stopwatch: SingleStopwatch,
  { type, tracking_action: startsAtOnce }: ShortcutAction,
  state: TimerState,
): 'start' | 'pause' | 'stop' | undefined {
  // A widget can be out of date, and its stop must not make an entry out of nothing.
  if (type.includes('stop')) return state === null ? undefined : 'stop'
  if (type.includes('start')) return 'start'
  if (type.includes('pause')) {
    // The same button resumes, except in the notification of a pumping session.
    const onlyPauses = stopwatch === 'pumping' && type.includes('onNotificationSession')
    return state === 'true' || onlyPauses ? 'pause' : 'start'
  }
  return startsAtOnce && state === null ? 'start' : undefined
}
