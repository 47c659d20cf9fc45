/** What starting and pausing one breast does to the other. */
import { isCounting, keysOf } from './counting'
import { type Side, type TimerChanges, type TimerSliceState } from './timerState'

const otherSide = { left: 'right', right: 'left' } as const

const together: TimerChanges = { bfBothTimerState: 'true', bfLeftState: null, bfRightState: null }

/** Runs one side alone. The other is paused if it has been used, so that it stays in the banner. */
function alone(timer: TimerSliceState, side: Side): TimerChanges {
  const other = keysOf[otherSide[side]].state
  return {
    [keysOf[side].state]: 'true',
    [other]: (timer[other] ?? timer.bfBothTimerState) && 'pause',
    bfBothTimerState: null,
    bfBothButtonState: null,
    bfEndingSide: side,
  }
}

export function startSide(timer: TimerSliceState, side: Side): TimerChanges {
  if (isCounting(timer, side)) return {}
  if (timer.bfBothButtonState === 'true') return { ...together, bfEndingSide: side }
  if (!isCounting(timer, otherSide[side])) return alone(timer, side)
  return { ...together, bfBothButtonState: 'pause', bfEndingSide: side }
}

export function pauseSide(timer: TimerSliceState, side: Side): TimerChanges {
  if (!isCounting(timer, side)) return {}
  if (timer.bfBothButtonState === 'true') return { bfBothTimerState: 'pause', bfEndingSide: side }
  if (timer.bfBothTimerState === 'true') return alone(timer, otherSide[side])
  return { [keysOf[side].state]: 'pause', bfEndingSide: side }
}

/** Editing one side unties the two: the other one counts on. */
export function pauseSideAlone(timer: TimerSliceState, side: Side): TimerChanges {
  const untied: TimerChanges = { bfBothButtonState: timer.bfBothButtonState && 'pause' }
  return { ...untied, ...pauseSide({ ...timer, ...untied }, side) }
}

export function startBothSides(): TimerChanges {
  return { ...together, bfBothButtonState: 'true' }
}

/** Switched on, it starts whatever doesn't run. Switched off, the sides go on as they are. */
export function toggleBothSides(timer: TimerSliceState): TimerChanges {
  return timer.bfBothButtonState === 'true' ? { bfBothButtonState: 'pause' } : startBothSides()
}

export function pauseBothSides(timer: TimerSliceState): TimerChanges {
  return {
    bfLeftState: timer.bfLeftState && 'pause',
    bfRightState: timer.bfRightState && 'pause',
    bfBothTimerState: timer.bfBothTimerState && 'pause',
  }
}
