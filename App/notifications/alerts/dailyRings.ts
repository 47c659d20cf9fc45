import { addDays } from '#/components/calendar/days'
import { type Ring } from '#/platform/notifications'
import { toDate } from '#/shell/dates'

/** A ring, and when it comes first. */
export interface Turn {
  time: number
  ring: Ring
}

/**
 * How a phone rings every day, from a time on its own wall. Its daily repeat begins at once. Until
 * that is right, each weekday repeats by itself, and one that would still come too early rings once:
 * the next match of the alerts goes on from there.
 */
export function dailyRings(firstTime: string, now: number): Turn[] {
  const clock = firstTime.slice(11, 19)
  const turn = (day: number) => toDate(`${addDays(firstTime.slice(0, 10), day)}T${clock}`)
  const daily = { hour: Number(clock.slice(0, 2)), minute: Number(clock.slice(3, 5)) }
  const hasPassed = (day: number) => turn(day).getTime() <= now

  if (hasPassed(-1)) return [{ time: turn(0).getTime(), ring: daily }]
  return Array.from({ length: 7 }, (_, day) => {
    const time = turn(day).getTime()
    const weekly = { ...daily, weekday: turn(day).getDay() + 1 }
    return { time, ring: hasPassed(day - 7) ? weekly : { at: time } }
  })
}
