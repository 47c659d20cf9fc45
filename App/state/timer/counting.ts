/**
 * How every stopwatch counts: it adds the time since its stamp and moves the stamp, in one step. So it
 * makes no difference how often that happens, and no time can be added twice.
 */
import { type SteadyTime } from './steadyTime'
import { type Stopwatch, type TimerChanges, type TimerSliceState } from './timerState'

/** Where the slice keeps each stopwatch. */
export const keysOf = {
  left: { state: 'bfLeftState', seconds: 'bfLeftDuration', stamp: 'leftTimerBackgroundTimestamp' },
  right: {
    state: 'bfRightState',
    seconds: 'bfRightDuration',
    stamp: 'rightTimerBackgroundTimestamp',
  },
  sleep: { state: 'sleepState', seconds: 'sleepDuration', stamp: 'sleepBackgroundTimestamp' },
  pumping: {
    state: 'pumpingState',
    seconds: 'pumpingDuration',
    stamp: 'pumpingBackgroundTimestamp',
  },
  contraction: {
    state: 'contractionState',
    seconds: 'contractionDuration',
    stamp: 'contractionTimestamp',
  },
  frequency: {
    state: 'contractionFrequencyState',
    seconds: 'contractionFrequencyDuration',
    stamp: 'contractionTimestamp',
  },
} as const

const stopwatches = ['left', 'right', 'sleep', 'pumping', 'contraction', 'frequency'] as const

export const isSide = (stopwatch: Stopwatch) => stopwatch === 'left' || stopwatch === 'right'

export function isCounting(timer: TimerSliceState, stopwatch: Stopwatch): boolean {
  if (isSide(stopwatch) && timer.bfBothTimerState === 'true') return true
  return timer[keysOf[stopwatch].state] === 'true'
}

export function secondsOf(timer: TimerSliceState, stopwatch: Stopwatch): number {
  return timer[keysOf[stopwatch].seconds]
}

export function millisecondsOf(timer: TimerSliceState, stopwatch: Stopwatch): number {
  return secondsOf(timer, stopwatch) * 1000 + timer.fractions[stopwatch]
}

/** The moment at which a running stopwatch reached the whole seconds that it shows. */
export function lastWholeSecond(timer: TimerSliceState, stopwatch: Stopwatch): number | null {
  const stamp = timer[keysOf[stopwatch].stamp]
  return stamp === null ? null : stamp - timer.fractions[stopwatch]
}

export function withCount(
  timer: TimerSliceState,
  stopwatch: Stopwatch,
  milliseconds: number,
): TimerSliceState {
  const fraction = milliseconds % 1000
  const { fractions } = timer
  return {
    ...timer,
    [keysOf[stopwatch].seconds]: Math.floor(milliseconds / 1000),
    fractions:
      fraction === fractions[stopwatch] ? fractions : { ...fractions, [stopwatch]: fraction },
  }
}

const running = (timer: TimerSliceState) => stopwatches.filter((each) => isCounting(timer, each))

/** A moment by the phone's clock, and by the steady one while the app is in front. */
export interface Moment {
  at: number
  steady: SteadyTime | null
}

/** From here on, whatever runs is counted from that moment. */
export function stamped(timer: TimerSliceState, { at, steady }: Moment): TimerSliceState {
  const stamps: TimerChanges = { steadyTimestamp: steady }
  for (const stopwatch of running(timer)) stamps[keysOf[stopwatch].stamp] = at
  return { ...timer, ...stamps }
}

/** Milliseconds since the last count by the steady clock, if the app has stayed in front. */
function steadilyPassed(timer: TimerSliceState, { steady }: Moment): number | undefined {
  const last = timer.steadyTimestamp
  return steady && last?.run === steady.run ? steady.time - last.time : undefined
}

/** By how much the phone's clock was set since the last count, as far as a running stopwatch can tell. */
export function clockChange(timer: TimerSliceState, moment: Moment): number {
  const [stopwatch] = running(timer)
  const stamp = stopwatch && timer[keysOf[stopwatch].stamp]
  const passed = steadilyPassed(timer, moment)
  return stamp && passed !== undefined ? moment.at - stamp - passed : 0
}

/**
 * While the app stays in front, it makes no difference whether the phone's clock is set. Over an absence
 * only that clock can tell, and one that was set back then adds nothing and takes nothing. (Each absence
 * leaves its mark, since a tick counts as the app leaves the front.)
 */
export function countedUpTo(timer: TimerSliceState, moment: Moment): TimerSliceState {
  const { at } = moment
  const steadily = steadilyPassed(timer, moment)
  const counted = running(timer).reduce((result, stopwatch) => {
    const passed = steadily ?? at - (timer[keysOf[stopwatch].stamp] ?? at)
    return withCount(result, stopwatch, millisecondsOf(timer, stopwatch) + Math.max(0, passed))
  }, timer)
  return stamped(counted, moment)
}
