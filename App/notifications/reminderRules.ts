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

const hasRounds = (reminder: Timing) => isCountdown(reminder) && durationOf(reminder) > 0

export const dueAt = ({ time }: Pick<Timing, 'time'>) => toDate(time).getTime()

const startOfMinute = (moment: number) => moment - (moment % oneMinute)

export function isDue(reminder: Timing, now: number): boolean {
  return startOfMinute(dueAt(reminder)) === startOfMinute(now)
}

/**
 * The first moment from `now` on at the time of day that is written in `time`. The offset written
 * behind it says nothing: a daily reminder keeps its hour when the phone comes into another zone.
 */
function nextDaily(time: string, now: number): string {
  const clock = time.slice(11, 19)
  const on = (date: Day) => toDate(`${date}T${clock}`).getTime()
  const firstDay = time.slice(0, 10)
  const firstAhead = on(dayOf(now)) >= now ? dayOf(now) : addDays(dayOf(now), 1)
  const date = firstDay > firstAhead ? firstDay : firstAhead
  // When the clocks skip 02:30, it rings at 03:30. That moment is written as 02:30 with the offset
  // of the day before, or an edit would leave it at 03:30 for good.
  const isSkipped = formatDate(on(date), 'HH:mm:ss') !== clock
  return `${date}T${clock}${formatDate(isSkipped ? on(date) - oneDay : on(date), 'Z')}`
}

function plusDays(moment: number, days: number): number {
  // A date knows only the first of the hours that come twice when the clocks go back.
  if (days === 0) return moment
  const date = new Date(moment)
  return date.setDate(date.getDate() + days)
}

/** The most days that can be added to `moment` without passing `now`; a day may have 23 or 25 hours. */
function daysBehind(moment: number, now: number): number {
  const days = Math.round((now - moment) / oneDay)
  return plusDays(moment, days) > now ? days - 1 : days
}

/**
 * Whether a countdown has to go on from another time: its own has passed, or lies further ahead than
 * the countdown is long, as after a clock that was wrong for a moment.
 */
export function isOutOfStep(reminder: Timing, now: number): boolean {
  if (!hasRounds(reminder) || isDue(reminder, now)) return false
  const timeLeft = dueAt(reminder) - now
  return timeLeft < 0 || timeLeft > durationOf(reminder) + oneMinute
}

/** It first goes by the whole days that it is behind or ahead, and then in its rounds. */
export function caughtUpTime(countdown: Timing, now: number): string {
  const due = dueAt(countdown)
  const start = plusDays(due, daysBehind(due, now))
  const round = durationOf(countdown)
  return timestampOf(start + Math.ceil((now - start) / round) * round)
}

/**
 * The reminder with the time at which it is due next, or in this minute, as this phone's clock shows
 * it. One for a single time keeps its moment.
 */
export function asOfNow<Reminder extends Timing>(reminder: Reminder, now: number): Reminder {
  const isDaily = reminder.repeatType && !hasRounds(reminder)
  const time = isDaily
    ? nextDaily(reminder.time, startOfMinute(now))
    : isOutOfStep(reminder, now)
      ? caughtUpTime(reminder, now)
      : timestampOf(dueAt(reminder))
  return { ...reminder, time }
}

/** With the time at which each is due next, the earliest first. */
export function inTurn<Reminder extends Timing>(
  reminders: readonly Reminder[],
  now: number,
): Reminder[] {
  return reminders
    .map((reminder) => asOfNow(reminder, now))
    .sort((one, other) => dueAt(one) - dueAt(other))
}

/** After the repeat button. A countdown keeps its rhythm, even if that leaves it in the past. */
export function repeatedTime(reminder: Timing, now: number): string {
  if (hasRounds(reminder)) return timestampOf(dueAt(reminder) + durationOf(reminder))
  return nextDaily(reminder.repeatType ? reminder.time : timestampOf(dueAt(reminder)), now)
}

/** The rounds of a countdown that lie ahead, between its time and the same time a day later. */
export function laterRounds(reminder: Timing, now: number): number[] {
  if (!hasRounds(reminder)) return []
  const due = dueAt(reminder)
  const round = durationOf(reminder)
  const count = Math.ceil((plusDays(due, 1) - due) / round) - 1
  return Array.from({ length: count }, (_, place) => due + (place + 1) * round).filter(
    (moment) => moment > now,
  )
}
