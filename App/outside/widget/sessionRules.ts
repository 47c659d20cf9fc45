/** Which changes of the stopwatches and of a linked pump the widget hears of. */
import { type OngoingSession } from '#/platform/extensions'
import { type PumpLinkState } from '#/state/home/pumpLink'
import { ldcStates, verdaneStates } from '#/state/home/pumpValues'
import {
  isCounting,
  isInUse,
  secondsOf,
  type SessionStopwatch,
  type TimerSliceState,
} from '#/state/timer'

export type Phase = OngoingSession['session_state']

export const stopwatches = ['left', 'right', 'sleep', 'pumping'] as const

export const sessionTypes = {
  left: 'breastfeeding_left',
  right: 'breastfeeding_right',
  sleep: 'sleep',
  pumping: 'pumping',
} as const

export function phaseOf(timer: TimerSliceState, stopwatch: SessionStopwatch): Phase {
  if (isCounting(timer, stopwatch)) return 'start'
  return isInUse(timer, stopwatch) ? 'pause' : 'stop'
}

/** Each start, pause and stop, and each second except of pumping. At first, only what runs. */
export function stopwatchesToReport(
  before: TimerSliceState | undefined,
  after: TimerSliceState,
): SessionStopwatch[] {
  return stopwatches.filter((stopwatch) => {
    const phase = phaseOf(after, stopwatch)
    if (!before) return phase === 'start'
    if (phase !== phaseOf(before, stopwatch)) return true
    const hasAdvanced = secondsOf(before, stopwatch) !== secondsOf(after, stopwatch)
    return phase === 'start' && stopwatch !== 'pumping' && hasAdvanced
  })
}

type PumpData = Pick<PumpLinkState, 'plivaData' | 'verdaneData'>

/** The older family sends its numbers as text. */
function numbersOf(data: PumpData[keyof PumpData]) {
  const number = (value?: number | string) => (value === undefined ? undefined : Number(value))
  return {
    level: number(data?.pumpLevel),
    state: number(data?.deviceState),
    timer: number(data?.timer),
  }
}

export const pumpValues = (home: PumpData) => ({
  newer: numbersOf(home.plivaData),
  older: numbersOf(home.verdaneData),
})

export type PumpValues = ReturnType<typeof pumpValues>

export function vacuumLevel({ newer, older }: PumpValues, pumpName: string | null) {
  return (pumpName === 'verdane' ? older.level : undefined) ?? newer.level
}

/**
 * What to report of a change in the values of the linked pump, if anything. Only the family of the pump
 * in use counts: the store still holds the last values of the other.
 */
export function pumpPhase(
  before: PumpValues,
  after: PumpValues,
  pumpName: string | null,
): Phase | undefined {
  const family = pumpName === 'verdane' ? 'older' : 'newer'
  const { running, paused } = family === 'older' ? verdaneStates : ldcStates
  const { level, state, timer = 0 } = after[family]
  const previous = before[family]

  if (state === running) return timer > 0 && timer !== previous.timer ? 'start' : undefined
  if (state === previous.state && (level === undefined || level === previous.level))
    return undefined
  if (state === paused) return timer > 0 ? 'pause' : undefined
  const isOver = state === (family === 'older' ? verdaneStates.ended : ldcStates.idle)
  return isOver ? 'stop' : undefined
}
