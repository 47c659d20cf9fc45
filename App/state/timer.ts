/** The state of every stopwatch, kept so that a running one survives a restart. */
import { declareActions, takes } from './slice'

/** Idle, running or paused. */
export type TimerState = null | 'true' | 'pause'

/** Milliseconds since 1970, as a number or as decimal text; readers accept both. */
export type TimerTimestamp = number | string | null

const seconds = takes<{ value: number }>()('value')
const state = takes<{ value: TimerState }>()('value')
const timestamp = takes<{ value: TimerTimestamp }>()('value')
const calendarValue = takes<{ value: boolean | null }>()('value')
const pauseOffset = takes<{ value: number | null }>()('value')
const bothTimestamps = takes<{ left: TimerTimestamp; right: TimerTimestamp }>()('left', 'right')

const actions = declareActions({
  setBfLeftDuration: seconds,
  setBfRightDuration: seconds,
  setBfLeftState: state,
  setBfRightState: state,
  setBfLeftTimestamp: timestamp,
  setBfRightTimestamp: timestamp,
  setLeftTimerBackgroundTimestamp: timestamp,
  setRightTimerBackgroundTimestamp: timestamp,
  setBfBothButtonState: state,
  setBfBothTimerState: state,
  setBfBothDuration: takes<{ left: number; right: number }>()('left', 'right'),
  setBfBothTimestamp: bothTimestamps,
  setBfBothBackgroundTimestamp: bothTimestamps,

  setSleepDuration: seconds,
  setSleepState: state,
  setSleepCalendarValue: calendarValue,
  setSleepStartTimestamp: timestamp,
  setSleepPauseOffset: pauseOffset,

  setPumpingDuration: seconds,
  setPumpingState: state,
  setPumpingCalendarValue: calendarValue,
  setPumpingStartTimestamp: timestamp,
  setPumpingPauseOffset: pauseOffset,

  setContractionDuration: seconds,
  setContractionFrequencyDuration: seconds,
  setContractionState: state,
  setContractionFrequencyState: state,
  setContractionTimestamp: timestamp,
  setContractionDurationForSession: seconds,
  setContractionFrequencyDurationForSession: seconds,
})

export const TimerActions = actions.creators
export const TimerTypes = actions.types
