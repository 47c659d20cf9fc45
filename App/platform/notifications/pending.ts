/** What the browser's service, and the one for tests, have pending. Both keep to what phones do. */
import { isIos } from '#/platform/os'

import { type LocalNotification, type Ring } from './types'

export interface Pending {
  notification: LocalNotification
  ring: Ring
  /** When it rings next. As Android's alarms, it stays there when the phone comes into another zone. */
  time: number
}

function nextTime(ring: Ring, now: number): number {
  if ('at' in ring) return ring.at
  const today = new Date(now)
  const turns = Array.from({ length: 8 }, (_, day) => {
    const date = today.getDate() + day
    return new Date(today.getFullYear(), today.getMonth(), date, ring.hour, ring.minute)
  })
  const isTurn = (turn: Date) => !ring.weekday || turn.getDay() + 1 === ring.weekday
  return turns.find((turn) => turn.getTime() > now && isTurn(turn))?.getTime() ?? NaN
}

/** Nothing if the phone has no room for it beside the `others`. */
export function accept(
  notification: LocalNotification,
  ring: Ring,
  now: number,
  others: number,
): Pending | undefined {
  const time = nextTime(ring, now)
  if (time <= now) throw new Error('The time has passed')
  if (isIos && others >= 64) return undefined
  if (others >= 500) throw new Error('Too many alarms')
  return { notification, ring, time }
}

/** What is pending after `now`: those that have rung wait for their next turn, if they have one. */
export function afterRinging(pending: readonly Pending[], now: number): Pending[] {
  return pending.flatMap((item) => {
    if (item.time > now) return [item]
    return 'at' in item.ring ? [] : [{ ...item, time: nextTime(item.ring, now) }]
  })
}
