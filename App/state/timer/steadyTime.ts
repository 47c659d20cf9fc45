import { AppState } from 'react-native'

import { steadyNow } from '#/platform/clock'
import { uuidV4 } from '#/platform/random/uuid'

/** A moment by the clock that nobody can set. */
export interface SteadyTime {
  /** Each start of the script has its own, since the clock then begins anew. */
  readonly run: string
  readonly time: number
}

const run = uuidV4()

/** Nothing while the app isn't in front: that clock may stand still then. */
export function steadyTime(): SteadyTime | null {
  return AppState.currentState === 'active' ? { run, time: steadyNow() } : null
}
