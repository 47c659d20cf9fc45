import { nextOccurrence } from './occurrences'
import { type LocalNotification, type Repetition } from './types'

/** A notification in the hands of the browser's service, or of the one for tests. */
export interface Pending {
  notification: LocalNotification
  /** When it is due next. */
  time: number
  repeats: Repetition
}

/** Takes a notification over, and refuses one whose time has passed, as the phones do. */
export function accept(
  notification: LocalNotification,
  time: number,
  repeats: Repetition,
  now: number,
): Pending {
  if (repeats === 'never' && time <= now) throw new Error('The time has passed')
  return { notification, time: repeats === 'daily' ? nextOccurrence(time, now) : time, repeats }
}
