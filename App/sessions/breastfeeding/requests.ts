/** What the ways into the breastfeeding screen, and the commands from outside, ask of its stopwatches. */
import { type Action } from '@reduxjs/toolkit'

import { type Routes } from '#/shell/navigation'
import { isCounting, isInUse, type Side, TimerActions, type TimerSliceState } from '#/state/timer'

export type Opening = NonNullable<Routes['BreastFeedingScreen']>

const { pauseForEditing, pauseSession, pauseStopwatch, startBothSides, startStopwatch } =
  TimerActions

const sides = ['left', 'right'] as const

function sidesOf({ isLeftPress, isRightPress }: Opening): Side[] {
  return sides.filter((side) => (side === 'left' ? isLeftPress : isRightPress))
}

/** The voice assistant also resumes what is paused, and only the side that was named. */
function spokenActions(opening: Opening, timer: TimerSliceState): Action[] {
  if (opening.isBoth) return [pauseSession('breastfeeding')]
  const named = sidesOf(opening)
  if (named.length === 2) return [startBothSides()]
  return named
    .filter((side) => !isCounting(timer, side))
    .flatMap((side) => [pauseForEditing(side), startStopwatch(side)])
}

/** A touch starts a side that has not been used yet; one that is paused is only shown. */
export function openingActions(opening: Opening, timer: TimerSliceState): Action[] {
  if (opening.callTrackingApi) return [pauseSession('breastfeeding')]
  if (opening.pauseBreasefeeding !== undefined) return spokenActions(opening, timer)
  if (opening.isBothPressed) return timer.bfBothTimerState ? [] : [startBothSides()]
  return sidesOf(opening)
    .filter((side) => !isInUse(timer, side))
    .map((side) => startStopwatch(side))
}

/** What a widget, the lock screen or a notification wants; `type` is that of its `ShortcutAction`. */
export function widgetRequest(type: string, timer: TimerSliceState): Action | 'save' | undefined {
  const side = sides.find((each) => type.includes(`breastfeeding_${each}`))
  if (!side) return undefined
  if (!/ongoingsession|onNotificationSession/.test(type)) return startStopwatch(side)
  if (/pause|start/.test(type)) {
    return isCounting(timer, side) ? pauseStopwatch(side) : startStopwatch(side)
  }
  // A widget can be out of date: its stop may come when there is nothing left to save.
  return type.includes('stop') && timer.sessions.breastfeeding ? 'save' : undefined
}
