/**
 * The engine behind every stopwatch. Each action carries its moment: the reducer first counts up to
 * that moment and then does what is asked. So the counts are exact after any action, whether or not a
 * tick has come in between.
 */
import { type Action, isAction } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { uuidV4 } from '#/platform/random/uuid'

import { createSliceReducer, declareActions, noArguments, takes } from '../slice'

import { resetContractions, startContraction, stopContraction } from './contractions'
import { clockChange, countedUpTo, type Moment, stamped } from './counting'
import {
  clear,
  pause,
  pauseAll,
  pauseAlone,
  setBaby,
  setDuration,
  setStart,
  start,
  withClockSet,
  withSessions,
} from './sessions'
import { startBothSides, toggleBothSides } from './sides'
import { steadyTime } from './steadyTime'
import {
  type DetailedSession,
  detailKeys,
  INITIAL_STATE,
  type SessionDetails,
  type SessionStopwatch,
  type Side,
  type TimedSession,
  type TimerSliceState,
} from './timerState'

export { isCounting, lastWholeSecond, secondsOf } from './counting'
export { isInUse, isSessionRunning, withBabies } from './sessions'
export {
  type DetailedSession,
  detailKeys,
  type SessionStopwatch,
  type Side,
  type StoppedContraction,
  type Stopwatch,
  type TimedSession,
  timedSessions,
  type TimerSliceState,
  type TimerState,
} from './timerState'

/** A reducer can't read the clock or make ids. `newId` is for a session or contraction it creates. */
interface Occasion extends Moment {
  newId: string
}

const ofStopwatch = takes<{ stopwatch: SessionStopwatch }>()('stopwatch')
const ofSession = takes<{ kind: TimedSession }>()('kind')

const actions = declareActions(
  {
    /** Only brings the counts up to date, as every action does. */
    countTime: noArguments,
    startStopwatch: ofStopwatch,
    pauseStopwatch: ofStopwatch,
    /** Pauses this stopwatch alone, also while both sides are tied together. */
    pauseForEditing: ofStopwatch,
    setStopwatchDuration: takes<{ stopwatch: SessionStopwatch; seconds: number }>()(
      'stopwatch',
      'seconds',
    ),
    startBothSides: noArguments,
    toggleBothSides: noArguments,
    setEndingSide: takes<{ side: Side }>()('side'),

    /** Without a session in progress nothing is kept. */
    keepDetails: takes<{ kind: DetailedSession; details: Partial<SessionDetails> }>()(
      'kind',
      'details',
    ),
    pauseSession: ofSession,
    setSessionStart: takes<{ kind: TimedSession; start: number }>()('kind', 'start'),
    setSessionBaby: takes<{ kind: TimedSession; babyId: string }>()('kind', 'babyId'),
    clearSession: ofSession,

    startContraction: noArguments,
    stopContraction: noArguments,
    contractionSaved: takes<{ id: string }>()('id'),
    resetContractions: noArguments,

    /** Makes every stopwatch idle. */
    resetStopwatches: noArguments,
  },
  (): Occasion => ({ at: now(), steady: steadyTime(), newId: uuidV4() }),
)

export const TimerActions = actions.creators
export const TimerTypes = actions.types

const types = new Set<string>(Object.values(TimerTypes))

function isTimerAction(action: unknown): action is Action & Occasion {
  return isAction(action) && types.has(action.type)
}

const request = createSliceReducer(
  INITIAL_STATE,
  actions,
)({
  startStopwatch: (timer, { stopwatch }) => start(timer, stopwatch),
  pauseStopwatch: (timer, { stopwatch }) => pause(timer, stopwatch),
  pauseForEditing: (timer, { stopwatch }) => pauseAlone(timer, stopwatch),
  setStopwatchDuration: (timer, { stopwatch, seconds }) => setDuration(timer, stopwatch, seconds),
  startBothSides,
  toggleBothSides,
  setEndingSide: (_timer, { side }) => ({ bfEndingSide: side }),

  keepDetails(timer, { kind, details }) {
    if (!timer.sessions[kind]) return {}
    const kept = { ...timer[detailKeys[kind]], ...details }
    return kind === 'sleep' ? { sleepDetails: kept } : { bfDetails: kept }
  },
  pauseSession: (timer, { kind }) => pauseAll(timer, kind),
  setSessionStart: (timer, action) => setStart(timer, action.kind, action.start),
  setSessionBaby: (timer, { kind, babyId }) => setBaby(timer, kind, babyId),
  clearSession: (timer, { kind }) => clear(timer, kind),

  startContraction,
  contractionSaved: ({ stoppedContraction }, { id }) =>
    stoppedContraction?.id === id ? { stoppedContraction: null } : {},
  resetContractions,

  resetStopwatches: () => INITIAL_STATE,
})

export function timerReducer(timer = INITIAL_STATE, action: Action): TimerSliceState {
  if (!isTimerAction(action)) return timer
  const { at, newId } = action
  const counted = withClockSet(countedUpTo(timer, action), clockChange(timer, action))
  const changed =
    action.type === TimerTypes.STOP_CONTRACTION
      ? { ...counted, ...stopContraction(counted, at, newId) }
      : request(counted, action)
  return withSessions(stamped(changed, action), at, newId)
}
