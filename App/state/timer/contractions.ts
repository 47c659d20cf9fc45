/** A series of contractions: one stopwatch runs during each, the other one between them. */
import { millisecondsOf, withCount } from './counting'
import { idle, type TimerChanges, type TimerSliceState } from './timerState'

export function startContraction(timer: TimerSliceState): TimerChanges {
  if (timer.contractionState === 'true') return {}
  return {
    contractionState: 'true',
    contractionFrequencyState: 'pause',
    contractionFrequencyDurationForSession: timer.contractionFrequencyDuration,
  }
}

export function stopContraction(timer: TimerSliceState, at: number, id: string): TimerChanges {
  if (timer.contractionState !== 'true') return {}
  const length = millisecondsOf(timer, 'contraction')
  const { contractionDuration: duration, contractionFrequencyDurationForSession: frequency } = timer
  return {
    // The frequency goes from start to start, so it counts on from this contraction's length.
    ...withCount(withCount(timer, 'frequency', length), 'contraction', 0),
    contractionState: 'pause',
    contractionFrequencyState: 'true',
    contractionDurationForSession: duration,
    stoppedContraction: { id, start: at - length, duration, frequency },
  }
}

export function resetContractions(timer: TimerSliceState): TimerChanges {
  return { ...withCount(withCount(timer, 'frequency', 0), 'contraction', 0), ...idle.contractions }
}
