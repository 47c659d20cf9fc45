/** Which pictures of the hub carry a stopwatch, because one of that kind runs or is paused. */
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'
import { type RootState } from '#/state/rootState'

/** The sides of a feed that the voice assistant has noted beside the store. */
export interface NotedSides {
  left: boolean
  right: boolean
}

export const nothingNoted: NotedSides = { left: false, right: false }

export async function readNotedSides(): Promise<NotedSides> {
  const isNoted = async (key: string) =>
    ['true', 'pause'].includes((await getStoredText(key)) ?? '')
  const [left, right] = await Promise.all([
    isNoted(GlobalConstants.IS_TIME_ACTIVE_BFnP_LEFT),
    isNoted(GlobalConstants.IS_TIME_ACTIVE_BFnP_RIGHT),
  ])
  return { left, right }
}

export function activeStopwatches(
  { timer, home }: Pick<RootState, 'timer' | 'home'>,
  noted: NotedSides,
) {
  const left = noted.left || Boolean(timer.bfLeftState ?? timer.bfBothTimerState)
  const right = noted.right || Boolean(timer.bfRightState ?? timer.bfBothTimerState)
  return {
    left,
    right,
    breastfeeding: left || right,
    // A paused contraction is over: only the time until the next one is being taken.
    contraction: timer.contractionState === 'true',
    sleep: timer.sleepState !== null,
    pumping: home.isPumpSessionActive === true || timer.pumpingState !== null,
  }
}
