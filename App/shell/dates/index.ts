export { diffInDaysFromNow, diffInHoursMinutes, getMilkAge } from './ages'
export {
  calculateWeeksBetween,
  compareTimeWithPastAndFuture,
  diffInDays,
  isDateGreater,
} from './calendar'
export { getDays, getHours } from './chartLabels'
export {
  diffInSecFromCrntTime,
  formatTimer,
  getArrayFromHMS,
  getFormattedTime,
  getHHMMSS,
  getTotalMinHoursInSec,
  timeConvert,
  toHHMMSS,
  type PickerColumn,
} from './clockForms'
export {
  getDateFormat,
  getDateTimeFormatAccToLocale,
  getDateTimePattern,
  getTimeFormat,
} from './dateForms'
export {
  convertMinToHours,
  convertSecondsToMinHours,
  convertSecToHourMin,
  convertSecToHours,
  convertSecToMinutes,
} from './durations'
export { findNewZone, noteEngineZone } from './engineZone'
export { appendTimeZone } from './entryTimes'
export { oneDay, oneHour, oneMinute } from './lengths'
export {
  dayAsWritten,
  formatDate,
  hourAsWritten,
  newestFirst,
  timestampOf,
  toDate,
  twoDigits,
  type Moment,
} from './moments'
