export { CalendarButtons } from './CalendarButtons'
export { CalendarTimers } from './CalendarTimers'
export {
  type DetainedTimes,
  type EntryTimes,
  isAhead,
  openTimes,
  type RowKind,
  setDay,
  startText,
  type StartEndTiming,
  type TimeRules,
  timingOf,
} from './entryTimes'
export { TimeEntryField } from './TimeEntryField'
export {
  type HalfOfDay,
  momentOf,
  shownTime,
  type WallTime,
  wallTimeOf,
  withDay,
  withHalf,
  withTime,
} from './wallTime'
