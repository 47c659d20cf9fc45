/**
 * The times of an entry while the user sets them: one time, a start and an end, or two starts (a side
 * each) with one end. Says after every change whether they can be true.
 */
import { type TextKey } from '#/i18n'
import { type Moment, oneDay, oneMinute, timestampOf, toDate } from '#/shell/dates'

import { momentOf, type WallTime, wallTimeOf, withDay } from './wallTime'

/** The start, the start of the right side, and the end. */
export type RowKind = 'default' | 'right' | 'end'

export type Side = 'default' | 'right'

export interface TimeRules {
  /** A start and an end, and not one time alone. */
  showStartEndTime?: boolean
  /** A start for either side. */
  dualTimer?: boolean
  /** Each time has a day of its own; otherwise a day is picked for all of them. */
  differentDates?: boolean
  /** The longest span in minutes. */
  durationInLimit?: number
}

/** The times that an entry has already. */
export interface DetainedTimes {
  selectedDate?: Moment
  startTime?: Moment
  endTime?: Moment
  startTimeRight?: Moment
}

export interface EntryTimes {
  readonly rules: TimeRules
  readonly shown: Readonly<Record<RowKind, WallTime>>
  readonly given: Readonly<Record<RowKind, Date>>
  /** Whose start shows where one row serves both sides. */
  readonly side: Side
  /** The user has set a time: a start that equals the end is then no accident any more. */
  readonly isChanged: boolean
  /** Why the times can't be true. */
  readonly problem: TextKey | null
}

/** Durations are in seconds. */
export interface StartEndTiming {
  startTime: Date
  endTime: Date
  duration: number
  startTimeRight?: Date
  durationRight?: number
}

/** An entry opens as it is, without being judged. */
export function openTimes(
  rules: TimeRules,
  selectedDate: Moment | null | undefined,
  detained: DetainedTimes | undefined,
  now: number,
): EntryTimes {
  const selected = readable(selectedDate) ?? new Date(now)
  const given = {
    default: readable(detained?.startTime) ?? selected,
    right: readable(detained?.startTimeRight) ?? selected,
    end: readable(detained?.endTime) ?? selected,
  }
  const shown = {
    default: wallTimeOf(given.default),
    right: wallTimeOf(given.right),
    end: wallTimeOf(given.end),
  }
  return { rules, shown, given, side: 'default', isChanged: false, problem: null }
}

function readable(moment: Moment | null | undefined): Date | undefined {
  const date = moment ? toDate(moment) : undefined
  return date && !Number.isNaN(date.getTime()) ? date : undefined
}

export function setTime(times: EntryTimes, row: RowKind, time: WallTime, now: number): EntryTimes {
  return judged({ ...times, shown: { ...times.shown, [row]: time }, isChanged: true }, now)
}

/** Sets the day of one row, or of all. */
export function setDay(
  times: EntryTimes,
  row: RowKind | 'all',
  newDay: string,
  now: number,
): EntryTimes {
  const { shown } = times
  const moved = (kind: RowKind) =>
    row === kind || row === 'all' ? withDay(shown[kind], newDay) : shown[kind]
  const all = { default: moved('default'), right: moved('right'), end: moved('end') }
  return judged({ ...times, shown: all }, now)
}

export function showSide(times: EntryTimes, side: Side, now: number): EntryTimes {
  return judged({ ...times, side }, now)
}

/** In milliseconds, the seconds left out. */
const wholeMinutes = (date: Date) => Math.floor(date.getTime() / oneMinute) * oneMinute

const timeOf = ({ shown, given }: EntryTimes, row: RowKind) =>
  wholeMinutes(momentOf(shown[row], given[row]))

function judged(times: EntryTimes, now: number): EntryTimes {
  const { showStartEndTime, dualTimer, differentDates } = times.rules
  if (!showStartEndTime) return times
  const sides: Side[] = !dualTimer
    ? ['default']
    : differentDates
      ? ['default', 'right']
      : [times.side]
  const problems = sides.map((side) => problemOf(times, side, now))
  return { ...times, problem: problems.find(Boolean) ?? null }
}

/** The first rule that applies decides. */
function problemOf(times: EntryTimes, side: Side, now: number): TextKey | null {
  const { durationInLimit = 0, dualTimer } = times.rules
  const start = timeOf(times, side)
  const end = timeOf(times, 'end')
  const span = end - start
  if (durationInLimit > 0 && span > durationInLimit * oneMinute)
    return 'stats_breastfeeding.error_sleep_duration_total_min'
  if (!dualTimer && span >= oneDay) return 'stats_breastfeeding.duration_cant_exceed_a_day'
  if (start > now || end > now || span < 0) return 'calendar.timer_alert'
  return span === 0 && times.isChanged ? 'calendar.timer_alert' : null
}

export function isAhead(times: EntryTimes, now: number): boolean {
  return timeOf(times, 'default') > now
}

/** The entry's own time, as text with the offset that the phone's zone has at that moment. */
export function startText({ shown, given }: EntryTimes): string {
  return timestampOf(momentOf(shown.default, given.default))
}

/**
 * Where one row serves both sides, the user may have set one side alone while the other no longer
 * fits the new end. That other side then keeps the times it had.
 */
export function timingOf(times: EntryTimes, now: number): StartEndTiming {
  const { shown, given, rules } = times
  const end = timeOf(times, 'end')
  const fits = (side: Side) => problemOf(times, side, now) === null
  const sideTimes = (side: Side, other: Side) => {
    if (rules.dualTimer && !rules.differentDates && !fits(side) && fits(other)) {
      const start = momentOf(withDay(wallTimeOf(given[side]), shown[side]), given[side])
      const span = wholeMinutes(given.end) - wholeMinutes(given[side])
      return { start: new Date(wholeMinutes(start)), seconds: span / 1000 }
    }
    const start = timeOf(times, side)
    return { start: new Date(start), seconds: (end - start) / 1000 }
  }
  const left = sideTimes('default', 'right')
  const timing = { startTime: left.start, endTime: new Date(end), duration: left.seconds }
  if (!rules.dualTimer) return timing
  const right = sideTimes('right', 'default')
  return { ...timing, startTimeRight: right.start, durationRight: right.seconds }
}
