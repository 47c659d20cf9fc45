/** When a notification that repeats daily is due. Days are calendar days: a clock change keeps the time of day. */

/** The first moment after `now` at which the clock shows the same time as at `moment`. */
function nextClockTime(moment: number, now: number): number {
  const time = new Date(moment)
  const next = new Date(now)
  next.setHours(time.getHours(), time.getMinutes(), time.getSeconds(), time.getMilliseconds())
  if (next.getTime() <= now) next.setDate(next.getDate() + 1)
  return next.getTime()
}

/** The next occurrence of what repeats daily from `first` on. */
export function nextOccurrence(first: number, now: number): number {
  return Math.max(first, nextClockTime(first, now))
}

/** Whether repeating every day from now on gives no alert before `first`. */
export function canRepeatFromNow(first: number, now: number): boolean {
  return first <= nextClockTime(first, now)
}

export function daysFrom(first: number, count: number): number[] {
  return Array.from({ length: count }, (_, day) => {
    const date = new Date(first)
    date.setDate(date.getDate() + day)
    return date.getTime()
  })
}
