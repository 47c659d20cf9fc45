export { CalendarTimers } from './CalendarTimers'
export {
  type DetainedTimes,
  isAhead,
  openTimes,
  type RowKind,
  setDay,
  startText,
  type StartEndTiming,
  timingOf,
} from './entryTimes'
export { TimeEntryField } from './TimeEntryField'
export { momentOf, type WallTime, wallTimeOf, withDay } from './wallTime'
export { WallTimeField } from './WallTimeField'
