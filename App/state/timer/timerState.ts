import { type SteadyTime } from './steadyTime'

/** Idle, running or paused. */
export type TimerState = null | 'true' | 'pause'

export type Side = 'left' | 'right'

/** The stopwatches that the user starts, pauses and sets one by one. */
export type SessionStopwatch = Side | 'sleep' | 'pumping'

/** `frequency` is the time since the last contraction began. */
export type Stopwatch = SessionStopwatch | 'contraction' | 'frequency'

export const timedSessions = ['breastfeeding', 'sleep', 'pumping'] as const

export type TimedSession = (typeof timedSessions)[number]

/** What becomes one entry. It lasts from the first use of a stopwatch until it is saved or dropped. */
export interface Session {
  /** The entry's id, however often it is saved. */
  id: string
  start: number
  /** A stopwatch has been started or the user has set the time: the next start doesn't move it. */
  isStartFixed: boolean
  /** Whom it is about, whichever baby is selected by now. Missing while none was known. */
  babyId?: string
}

/** What the user has said about the session that is being timed. */
export interface SessionDetails {
  note: string
  /** Only a feed is asked how it went. */
  isBadSession: boolean
  /** Of a picture that waits on the phone for its upload; "" without one. */
  pictureId: string
}

const noDetails: SessionDetails = { note: '', isBadSession: false, pictureId: '' }

/** Where they are kept. Pumping has a form of its own, which the pump link shares. */
export const detailKeys = { breastfeeding: 'bfDetails', sleep: 'sleepDetails' } as const

export type DetailedSession = keyof typeof detailKeys

/** A contraction that is over and waits for its pain level. */
export interface StoppedContraction {
  id: string
  start: number
  duration: number
  /** Seconds since the one before began; 0 for the first of a series. */
  frequency: number
}

/** Durations and offsets are whole seconds, moments are milliseconds since 1970. */
export interface TimerSliceState {
  sessions: Record<TimedSession, Session | null>
  /** The milliseconds that each stopwatch has counted beyond its whole seconds. */
  fractions: Record<Stopwatch, number>
  /** Up to when the running ones have been counted, if the app was in front then. */
  steadyTimestamp: SteadyTime | null

  bfLeftDuration: number
  bfRightDuration: number
  /** Null also while the side counts together with the other one. */
  bfLeftState: TimerState
  bfRightState: TimerState
  /** Up to when each side has been counted. */
  leftTimerBackgroundTimestamp: number | null
  rightTimerBackgroundTimestamp: number | null
  /** Both sides counting together. */
  bfBothTimerState: TimerState
  /** "true": the sides start and pause as one. "pause": pausing one hands over to the other. */
  bfBothButtonState: TimerState
  /** The side that was in use last, or that the user named. */
  bfEndingSide: Side | null
  bfDetails: SessionDetails

  sleepDuration: number
  sleepState: TimerState
  /** Up to when it has been counted. */
  sleepBackgroundTimestamp: number | null
  /** The seconds counted before the running stretch. */
  sleepPauseOffset: number | null
  sleepDetails: SessionDetails

  /** As for sleep. */
  pumpingDuration: number
  pumpingState: TimerState
  pumpingBackgroundTimestamp: number | null
  pumpingPauseOffset: number | null

  /** 0 between contractions. */
  contractionDuration: number
  contractionState: TimerState
  contractionFrequencyDuration: number
  contractionFrequencyState: TimerState
  /** Up to when the running one of the two has been counted. */
  contractionTimestamp: number | null
  /** The length of the last contraction, and the frequency at its start. */
  contractionDurationForSession: number
  contractionFrequencyDurationForSession: number
  stoppedContraction: StoppedContraction | null
}

export type TimerChanges = Partial<TimerSliceState>

/** The keys of each kind of session, as they are without one. */
export const idle = {
  breastfeeding: {
    bfLeftDuration: 0,
    bfRightDuration: 0,
    bfLeftState: null,
    bfRightState: null,
    leftTimerBackgroundTimestamp: null,
    rightTimerBackgroundTimestamp: null,
    bfBothTimerState: null,
    bfBothButtonState: null,
    bfEndingSide: null,
    bfDetails: noDetails,
  },
  sleep: {
    sleepDuration: 0,
    sleepState: null,
    sleepBackgroundTimestamp: null,
    sleepPauseOffset: null,
    sleepDetails: noDetails,
  },
  pumping: {
    pumpingDuration: 0,
    pumpingState: null,
    pumpingBackgroundTimestamp: null,
    pumpingPauseOffset: null,
  },
  contractions: {
    contractionDuration: 0,
    contractionState: null,
    contractionFrequencyDuration: 0,
    contractionFrequencyState: null,
    contractionTimestamp: null,
    contractionDurationForSession: 0,
    contractionFrequencyDurationForSession: 0,
    stoppedContraction: null,
  },
} as const

export const INITIAL_STATE: TimerSliceState = {
  sessions: { breastfeeding: null, sleep: null, pumping: null },
  fractions: { left: 0, right: 0, sleep: 0, pumping: 0, contraction: 0, frequency: 0 },
  steadyTimestamp: null,
  ...idle.breastfeeding,
  ...idle.sleep,
  ...idle.pumping,
  ...idle.contractions,
}
