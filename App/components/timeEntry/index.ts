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
export { type HalfOfDay, momentOf, type WallTime, wallTimeOf, withDay } from './wallTime'
export { WallTimeField } from './WallTimeField'
