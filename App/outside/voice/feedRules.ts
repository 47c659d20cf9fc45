/** The four breastfeeding commands. The stopwatches decide, however they were started or paused. */
import { GlobalConstants as Keys } from '#/shell/constants'
import { type Routes } from '#/shell/navigation'
import {
  isCounting,
  isInUse,
  isSessionRunning,
  type Side,
  type TimerSliceState,
} from '#/state/timer'

import { byVoice, noSession, type Outcome, type Plan, type Refusal } from './outcome'

const bothSides: readonly Side[] = ['left', 'right']

/**
 * Any other word, or no side at all, finds nothing here, and `run` then returns an empty plan.
 */
const spokenSides = new Map<string | undefined, readonly Side[]>([
  ['Left', ['left']],
  ['Right', ['right']],
  ['Both', bothSides],
])

const noteKeys = {
  left: { side: 'Left', status: Keys.IS_LEFT_START, flag: Keys.IS_TIME_ACTIVE_BFnP_LEFT },
  right: { side: 'Right', status: Keys.IS_RIGHT_START, flag: Keys.IS_TIME_ACTIVE_BFnP_RIGHT },
}

const flags = { Start: 'true', Pause: 'pause', Stop: 'false' }

const cannotStart: Refusal = {
  refusal: 'voice_command.active_breastfeeding_title',
  advice: 'voice_command.active_breastfeeding_body',
}
const isActive: Refusal = { refusal: 'voice_command.continue_already_continue_title' }

function plan(
  sides: readonly Side[],
  isStartStatus: keyof typeof flags,
  params: Routes['BreastFeedingScreen'],
): Plan {
  // Pausing the left side writes {"side":"Left","isStartStatus":"Pause"} under its status key and
  // "pause" under its flag. A stop removes the status but keeps the flag, as "false".
  const notes: Plan['notes'] = {}
  for (const { side, status, flag } of sides.map((each) => noteKeys[each])) {
    notes[status] = isStartStatus === 'Stop' ? null : JSON.stringify({ side, isStartStatus })
    notes[flag] = flags[isStartStatus]
  }
  return { notes, open: { name: 'BreastFeedingScreen', params: { ...byVoice, ...params } } }
}

/**
 * Picks the sides to name to the screen. `run` has already turned away the case in which all named
 * sides are counting, so the result is never empty.
 */
function sidesToRun(named: readonly Side[], timer: TimerSliceState, isContinued: boolean) {
  const paused = named.filter((side) => isInUse(timer, side) && !isCounting(timer, side))
  if (!isSessionRunning(timer, 'breastfeeding')) {
    // "Both" after a pause means those that were in use.
    return paused.length > 0 ? paused : named
  }
  // One side runs, and the other one joins it. Naming both to the screen ties them together.
  const joining = named.filter((side) => !isCounting(timer, side))
  const isResumed = paused.length > 0
  // With left paused and right running, "Start both" ties the two, while "Continue both" names
  // only left. With left running and right unused it is the reverse: "Start both" names only
  // right, and "Continue both" ties them. A single named side is tied to the running one only if
  // it was paused.
  const areTied = named.length === 2 ? isResumed !== isContinued : isResumed
  return areTied ? bothSides : joining
}

function run(spoken: string | undefined, timer: TimerSliceState, isContinued: boolean): Outcome {
  const named = spokenSides.get(spoken)
  if (!named) return {}
  // One side that isn't counting is enough to go on: "Both" while left runs still lets right join.
  if (named.every((side) => isCounting(timer, side))) return isContinued ? isActive : cannotStart
  const sides = sidesToRun(named, timer, isContinued)
  return plan(sides, 'Start', {
    isLeftPress: sides.includes('left'),
    isRightPress: sides.includes('right'),
    pauseBreasefeeding: true,
  })
}

export const startBreastFeeding = (side: string | undefined, timer: TimerSliceState) =>
  run(side, timer, false)

export const continueBreasFeeding = (side: string | undefined, timer: TimerSliceState) =>
  run(side, timer, true)

const neitherSide = { isLeftPress: false, isRightPress: false }

export function pauseBreastFeeding(timer: TimerSliceState): Outcome {
  // A missing session and a paused one get different refusals, so this is asked first.
  if (!timer.sessions.breastfeeding) return noSession
  if (!isSessionRunning(timer, 'breastfeeding')) {
    return { refusal: 'voice_command.pause_already_pause_title' }
  }
  return plan(bothSides, 'Pause', { ...neitherSide, pauseBreasefeeding: true, isBoth: true })
}

export function stopBreastfeeding(timer: TimerSliceState): Outcome {
  // Only the session's existence matters here, so a paused feed can be stopped as well.
  if (!timer.sessions.breastfeeding) return noSession
  return plan(bothSides, 'Stop', { ...neitherSide, callTrackingApi: true })
}
