/** How a session begins, is steered and ends. */
import { isCounting, isSide, keysOf, withCount } from './counting'
import { pauseBothSides, pauseSide, pauseSideAlone, startSide } from './sides'
import {
  idle,
  type Session,
  type SessionStopwatch,
  type Side,
  type TimedSession,
  timedSessions,
  type TimerChanges,
  type TimerSliceState,
} from './timerState'

const stopwatchesOf = {
  breastfeeding: ['left', 'right'],
  sleep: ['sleep'],
  pumping: ['pumping'],
} as const

const offsetKeys = { sleep: 'sleepPauseOffset', pumping: 'pumpingPauseOffset' } as const

export function isSessionRunning(timer: TimerSliceState, kind: TimedSession): boolean {
  return stopwatchesOf[kind].some((stopwatch) => isCounting(timer, stopwatch))
}

/** Running or paused. */
export function isInUse(timer: TimerSliceState, stopwatch: SessionStopwatch): boolean {
  if (isSide(stopwatch) && timer.bfBothTimerState !== null) return true
  return timer[keysOf[stopwatch].state] !== null
}

export function start(timer: TimerSliceState, stopwatch: SessionStopwatch): TimerChanges {
  return isSide(stopwatch) ? startSide(timer, stopwatch) : { [keysOf[stopwatch].state]: 'true' }
}

export function pause(timer: TimerSliceState, stopwatch: SessionStopwatch): TimerChanges {
  if (isSide(stopwatch)) return pauseSide(timer, stopwatch)
  if (!isCounting(timer, stopwatch)) return {}
  const { state, seconds } = keysOf[stopwatch]
  return { [state]: 'pause', [offsetKeys[stopwatch]]: timer[seconds] }
}

export function pauseAlone(timer: TimerSliceState, stopwatch: SessionStopwatch): TimerChanges {
  return isSide(stopwatch) ? pauseSideAlone(timer, stopwatch) : pause(timer, stopwatch)
}

export function pauseAll(timer: TimerSliceState, kind: TimedSession): TimerChanges {
  return kind === 'breastfeeding' ? pauseBothSides(timer) : pause(timer, kind)
}

/** A side that is entered by hand comes after what was there. A correction changes no order. */
function endingSideAfterPick(timer: TimerSliceState, side: Side): TimerChanges {
  const isCorrection = isInUse(timer, side)
  return isCorrection || isSessionRunning(timer, 'breastfeeding') ? {} : { bfEndingSide: side }
}

export function setDuration(
  timer: TimerSliceState,
  stopwatch: SessionStopwatch,
  seconds: number,
): TimerChanges {
  return {
    ...withCount(timer, stopwatch, seconds * 1000),
    ...pauseAlone(timer, stopwatch),
    [keysOf[stopwatch].state]: 'pause',
    ...(isSide(stopwatch)
      ? endingSideAfterPick(timer, stopwatch)
      : { [offsetKeys[stopwatch]]: seconds }),
  }
}

function withSession(timer: TimerSliceState, kind: TimedSession, session: Session | null) {
  return { ...timer, sessions: { ...timer.sessions, [kind]: session } }
}

export function setStart(timer: TimerSliceState, kind: TimedSession, start: number): TimerChanges {
  const session = timer.sessions[kind]
  return session ? withSession(timer, kind, { ...session, start, isStartFixed: true }) : {}
}

/** Milliseconds. Phones adjust their clock by less all the time. */
const leastClockChange = 60_000

/**
 * A clock that is set while the app is in front was wrong before, since nobody sets it by hand from here.
 * So what it has said of a running session's start is put right too.
 */
export function withClockSet(timer: TimerSliceState, change: number): TimerSliceState {
  if (Math.abs(change) < leastClockChange) return timer
  return timedSessions.reduce((result, kind) => {
    const session = isSessionRunning(timer, kind) && timer.sessions[kind]
    if (!session) return result
    return withSession(result, kind, { ...session, start: session.start + change })
  }, timer)
}

export function setBaby(timer: TimerSliceState, kind: TimedSession, babyId: string): TimerChanges {
  const session = timer.sessions[kind]
  return session ? withSession(timer, kind, { ...session, babyId }) : {}
}

export function clear(timer: TimerSliceState, kind: TimedSession): TimerChanges {
  const stopwatches: readonly SessionStopwatch[] = stopwatchesOf[kind]
  const emptied = stopwatches.reduce((result, each) => withCount(result, each, 0), timer)
  return { ...withSession(emptied, kind, null), ...idle[kind] }
}

/** Gives a session to a stopwatch that has just come into use, and stamps its first start. */
export function withSessions(timer: TimerSliceState, at: number, newId: string): TimerSliceState {
  return timedSessions.reduce((result, kind) => {
    const session = timer.sessions[kind]
    const isRunning = isSessionRunning(timer, kind)
    const isDue = session
      ? isRunning && !session.isStartFixed
      : stopwatchesOf[kind].some((stopwatch) => isInUse(timer, stopwatch))
    if (!isDue) return result
    const id = session?.id ?? newId
    return withSession(result, kind, { ...session, id, start: at, isStartFixed: isRunning })
  }, timer)
}

/** A session that has just begun is about the selected baby. */
export function withBabies(timer: TimerSliceState, selectedBabyId?: string): TimerSliceState {
  if (!selectedBabyId) return timer
  return timedSessions.reduce((result, kind) => {
    const session = timer.sessions[kind]
    if (!session || session.babyId) return result
    return withSession(result, kind, { ...session, babyId: selectedBabyId })
  }, timer)
}
