/** When a reminder is due, and when it is due next. Days are calendar days in the phone's zone. */
import { addDays, type Day, dayOf } from '#/components/calendar/days'
import { formatDate, oneDay, oneMinute, timestampOf, toDate } from '#/shell/dates'
import { type ReminderSchema } from '#/storage/records'

type Countdown = Pick<ReminderSchema, 'countdownHours' | 'countdownMinutes'>
type Timing = Countdown & Pick<ReminderSchema, 'reminderType' | 'time' | 'repeatType'>

export const isCountdown = ({ reminderType }: { reminderType?: string }) =>
  reminderType === 'Countdown'

/** In milliseconds. */
export const durationOf = ({ countdownHours, countdownMinutes }: Countdown) =>
  (countdownHours * 60 + countdownMinutes) * oneMinute

export const dueAt = ({ time }: Pick<Timing, 'time'>) => toDate(time).getTime()

function plusDays(moment: number, days: number): number {
  const date = new Date(moment)
  return date.setDate(date.getDate() + days)
}

/** The most days that can be added to `moment` without passing `now`; a day may have 23 or 25 hours. */
function daysBehind(moment: number, now: number): number {
  const days = Math.round((now - moment) / oneDay)
  return plusDays(moment, days) > now ? days - 1 : days
}

/**
 * The first moment from `now` on at the time of day that is written in `time`. A daily reminder so
 * keeps its hour when the phone comes into another zone.
 */
function nextDaily(time: string, now: number): string {
  if (dueAt({ time }) >= now) return time
  const clock = time.slice(11, 19)
  const on = (date: Day) => toDate(`${date}T${clock}`).getTime()
  const dayAfter = addDays(time.slice(0, 10), 1)
  const firstAhead = on(dayOf(now)) >= now ? dayOf(now) : addDays(dayOf(now), 1)
  const date = dayAfter > firstAhead ? dayAfter : firstAhead
  // When the clocks skip 02:30, it rings at 03:30. That moment is written as 02:30 with the offset
  // of the day before, or it would stay at 03:30 for good.
  const isSkipped = formatDate(on(date), 'HH:mm:ss') !== clock
  return `${date}T${clock}${formatDate(isSkipped ? on(date) - oneDay : on(date), 'Z')}`
}

export function isDue(reminder: Timing, now: number): boolean {
  return Math.floor(dueAt(reminder) / oneMinute) === Math.floor(now / oneMinute)
}

/** A reminder for one time is never overdue: it stays as it is. */
export function isOverdue(reminder: Timing, now: number): boolean {
  return reminder.repeatType && dueAt(reminder) < now && !isDue(reminder, now)
}

/** After the repeat button. A countdown keeps its rhythm, even if that leaves it in the past. */
export function repeatedTime(reminder: Timing, now: number): string {
  if (!isCountdown(reminder)) return nextDaily(reminder.time, now)
  return timestampOf(dueAt(reminder) + durationOf(reminder))
}

/** Where an overdue reminder moves to. A countdown first jumps the whole days that it is behind. */
export function caughtUpTime(reminder: Timing, now: number): string {
  const due = dueAt(reminder)
  const step = durationOf(reminder)
  if (!isCountdown(reminder) || step <= 0) return nextDaily(reminder.time, now)
  const start = plusDays(due, daysBehind(due, now))
  return timestampOf(start + Math.ceil((now - start) / step) * step)
}

/** The rounds of a countdown that lie ahead, between its `time` and the same time a day later. */
export function laterRounds(reminder: Timing, now: number): string[] {
  const due = dueAt(reminder)
  const step = durationOf(reminder)
  if (!isCountdown(reminder) || step <= 0) return []
  const count = Math.ceil((plusDays(due, 1) - due) / step) - 1
  return Array.from({ length: count }, (_, round) => due + (round + 1) * step)
    .filter((moment) => moment > now)
    .map(timestampOf)
}
