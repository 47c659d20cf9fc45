/** The state of every stopwatch, kept so that a running one survives a restart. */
import { type RootState } from './rootState'
import { createSliceReducer, declareActions, takes } from './slice'

/** Idle, running or paused. */
export type TimerState = null | 'true' | 'pause'

/** Milliseconds since 1970, as a number or as decimal text; readers accept both. */
export type TimerTimestamp = number | string | null

export interface TimerSliceState {
  /** Seconds counted on each breast. */
  bfLeftDuration: number
  bfRightDuration: number
  bfLeftState: TimerState
  bfRightState: TimerState
  /** When each side started from zero. */
  bfLeftTimestamp: TimerTimestamp
  bfRightTimestamp: TimerTimestamp
  /** Up to when each side has been counted; the time since then is caught up after a pause of the app. */
  leftTimerBackgroundTimestamp: TimerTimestamp
  rightTimerBackgroundTimestamp: TimerTimestamp
  /** Both sides at once: the control on the screen, and the count. */
  bfBothButtonState: TimerState
  bfBothTimerState: TimerState

  sleepDuration: number
  sleepState: TimerState
  /** How the duration was last set: true by start and length, false by hand, null by the stopwatch. */
  sleepCalendarValue: boolean | null
  /** Start of the current running stretch; `sleepPauseOffset` holds the seconds counted before it. */
  sleepStartTimestamp: TimerTimestamp
  sleepPauseOffset: number | null
  sleepBackgroundTimestamp: TimerTimestamp

  /** As for sleep. */
  pumpingDuration: number
  pumpingState: TimerState
  pumpingCalendarValue: boolean | null
  pumpingStartTimestamp: TimerTimestamp
  pumpingPauseOffset: number | null
  pumpingBackgroundTimestamp: TimerTimestamp

  contractionDuration: number
  contractionState: TimerState
  /** Seconds since the last contraction ended. */
  contractionFrequencyDuration: number
  contractionFrequencyState: TimerState
  /** Up to when either of the two has been counted. */
  contractionTimestamp: TimerTimestamp
  /** Both durations as they were when the stopwatches changed over, for the entry to save. */
  contractionDurationForSession: number
  contractionFrequencyDurationForSession: number
}

const INITIAL_STATE: TimerSliceState = {
  bfLeftDuration: 0,
  bfRightDuration: 0,
  bfLeftState: null,
  bfRightState: null,
  bfLeftTimestamp: null,
  bfRightTimestamp: null,
  leftTimerBackgroundTimestamp: null,
  rightTimerBackgroundTimestamp: null,
  bfBothButtonState: null,
  bfBothTimerState: null,
  sleepDuration: 0,
  sleepState: null,
  sleepCalendarValue: null,
  sleepStartTimestamp: null,
  sleepPauseOffset: null,
  sleepBackgroundTimestamp: null,
  pumpingDuration: 0,
  pumpingState: null,
  pumpingCalendarValue: null,
  pumpingStartTimestamp: null,
  pumpingPauseOffset: null,
  pumpingBackgroundTimestamp: null,
  contractionDuration: 0,
  contractionState: null,
  contractionFrequencyDuration: 0,
  contractionFrequencyState: null,
  contractionTimestamp: null,
  contractionDurationForSession: 0,
  contractionFrequencyDurationForSession: 0,
}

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

type TimerSelectorTable = {
  readonly [Key in keyof TimerSliceState]: (state: RootState) => TimerSliceState[Key]
}

/** One selector for each key, under the key's name. */
export const TimerSelectors = Object.fromEntries(
  Object.keys(INITIAL_STATE).map((key) => [
    key,
    (state: RootState) => state.timer[key as keyof TimerSliceState],
  ]),
) as TimerSelectorTable

export const timerReducer = createSliceReducer(
  INITIAL_STATE,
  actions,
)({
  setBfLeftDuration: (_state, { value }) => ({ bfLeftDuration: value }),
  setBfRightDuration: (_state, { value }) => ({ bfRightDuration: value }),
  setBfLeftState: (_state, { value }) => ({ bfLeftState: value }),
  setBfRightState: (_state, { value }) => ({ bfRightState: value }),
  setBfLeftTimestamp: (_state, { value }) => ({ bfLeftTimestamp: value }),
  setBfRightTimestamp: (_state, { value }) => ({ bfRightTimestamp: value }),
  setLeftTimerBackgroundTimestamp: (_state, { value }) => ({ leftTimerBackgroundTimestamp: value }),
  setRightTimerBackgroundTimestamp: (_state, { value }) => ({
    rightTimerBackgroundTimestamp: value,
  }),
  setBfBothButtonState: (_state, { value }) => ({ bfBothButtonState: value }),
  setBfBothTimerState: (_state, { value }) => ({ bfBothTimerState: value }),
  setBfBothDuration: (_state, { left, right }) => ({
    bfLeftDuration: left,
    bfRightDuration: right,
  }),
  setBfBothTimestamp: (_state, { left, right }) => ({
    bfLeftTimestamp: left,
    bfRightTimestamp: right,
  }),
  setBfBothBackgroundTimestamp: (_state, { left, right }) => ({
    leftTimerBackgroundTimestamp: left,
    rightTimerBackgroundTimestamp: right,
  }),

  setSleepDuration: (_state, { value }) => ({ sleepDuration: value }),
  setSleepState: (_state, { value }) => ({ sleepState: value }),
  setSleepCalendarValue: (_state, { value }) => ({ sleepCalendarValue: value }),
  setSleepStartTimestamp: (_state, { value }) => ({ sleepStartTimestamp: value }),
  setSleepPauseOffset: (_state, { value }) => ({ sleepPauseOffset: value }),

  setPumpingDuration: (_state, { value }) => ({ pumpingDuration: value }),
  setPumpingState: (_state, { value }) => ({ pumpingState: value }),
  setPumpingCalendarValue: (_state, { value }) => ({ pumpingCalendarValue: value }),
  setPumpingStartTimestamp: (_state, { value }) => ({ pumpingStartTimestamp: value }),
  setPumpingPauseOffset: (_state, { value }) => ({ pumpingPauseOffset: value }),

  setContractionDuration: (_state, { value }) => ({ contractionDuration: value }),
  setContractionFrequencyDuration: (_state, { value }) => ({ contractionFrequencyDuration: value }),
  setContractionState: (_state, { value }) => ({ contractionState: value }),
  setContractionFrequencyState: (_state, { value }) => ({ contractionFrequencyState: value }),
  setContractionTimestamp: (_state, { value }) => ({ contractionTimestamp: value }),
  setContractionDurationForSession: (_state, { value }) => ({
    contractionDurationForSession: value,
  }),
  setContractionFrequencyDurationForSession: (_state, { value }) => ({
    contractionFrequencyDurationForSession: value,
  }),
})
