/** Which pictures of the hub carry a stopwatch, because one of that kind runs or is paused. */
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'
import { type TimerSliceState } from '#/state/timer'

/** What the voice assistant, the widget and the pump link note beside the store. */
export interface NotedStopwatches {
  left: boolean
  right: boolean
  contraction: boolean
  pumping: boolean
  /** The session of a connected pump. */
  pump: boolean
}

export const nothingNoted: NotedStopwatches = {
  left: false,
  right: false,
  contraction: false,
  pumping: false,
  pump: false,
}

export async function readNotedStopwatches(): Promise<NotedStopwatches> {
  const isNoted = async (key: string, ...states: string[]) =>
    states.includes((await getStoredText(key)) ?? '')
  const [left, right, contraction, pumping, pump] = await Promise.all([
    isNoted(GlobalConstants.IS_TIME_ACTIVE_BFnP_LEFT, 'true', 'pause'),
    isNoted(GlobalConstants.IS_TIME_ACTIVE_BFnP_RIGHT, 'true', 'pause'),
    isNoted(GlobalConstants.IS_TIME_ACTIVE_DURATION, 'true'),
    isNoted(GlobalConstants.IS_TIME_ACTIVE_P, 'true', 'pause'),
    isNoted(GlobalConstants.BOTH_TIMER_ACTIVE, 'true'),
  ])
  return { left, right, contraction, pumping, pump }
}

export function activeStopwatches(timer: TimerSliceState, noted: NotedStopwatches) {
  const left = noted.left || Boolean(timer.bfLeftState ?? timer.bfBothTimerState)
  const right = noted.right || Boolean(timer.bfRightState ?? timer.bfBothTimerState)
  return {
    left,
    right,
    breastfeeding: left || right,
    // A paused contraction is over: only the time until the next one is being taken.
    contraction: noted.contraction || timer.contractionState === 'true',
    sleep: timer.sleepState !== null,
    pumping: noted.pump || noted.pumping || timer.pumpingState !== null,
  }
}
