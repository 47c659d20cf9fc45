export { CalendarTimerScreen } from './CalendarTimerScreen'
export { CustomCalendar } from './CustomCalendar'
export { MonthCalendar } from './MonthCalendar'
export { useIsImperial } from './useIsImperial'
