/** Makes the messages about ongoing sessions, and hands them over. */
import { now } from '#/platform/clock'
import { ModuleWithEmitter, type OngoingSession } from '#/platform/extensions'
import { keyValueStore } from '#/platform/keyValueStore'
import { isIos } from '#/platform/os'
import { GlobalConstants as Keys } from '#/shell/constants'
import { appendTimeZone } from '#/shell/dates'
import { GetterSetter } from '#/state/processValues'
import { secondsOf, type Side, type TimerSliceState } from '#/state/timer'

import { type Phase, sessionTypes } from './sessionRules'

export function handOver(data: OngoingSession): void {
  const message = { type: 'ongoing_session', data } as const
  if (isIos) ModuleWithEmitter.receiveWidgetData(message)
  else ModuleWithEmitter.saveWidgetData(message)
}

const flags = {
  left: 'isBfLeftContinue',
  right: 'isBfRightContinue',
  sleep: 'isSleepContinue',
  pumping: 'isPumpingContinue',
} as const

/** True for the first message of a kind; of a feed's left side only if the right one wasn't first. */
function takeIsContinue(stopwatch: keyof typeof flags): boolean {
  const isFirst = GetterSetter[flags[stopwatch]]
  GetterSetter[flags[stopwatch]] = false
  return isFirst && (stopwatch !== 'left' || GetterSetter.isBfRightContinue)
}

/** A side's message says what was when it changed, which is `timer`. */
export async function updateBreastFeedingEvent(
  side: Side,
  phase: Phase,
  timer: TimerSliceState,
): Promise<OngoingSession> {
  return {
    type: sessionTypes[side],
    session_state: phase,
    timer_value: secondsOf(timer, side),
    isContinue: takeIsContinue(side),
    created_date: await appendTimeZone(timer.sessions.breastfeeding?.start),
  }
}

const mirrorKeys = {
  sleep: [
    Keys.DETAINED_CALENDAR_VALUE_SLEEP,
    Keys.SLEEP_TIMER_VALUE,
    Keys.SLEEP_START_TIMESTAMP,
    Keys.SLEEP_TIMER_OFFSET,
  ],
  pumping: [
    Keys.DETAINED_CALENDAR_VALUE_BREASTFEEDING,
    Keys.PUMPING_TIMER_VALUE,
    Keys.PUMPING_START_TIMESTAMP,
    Keys.PUMPING_TIMER_OFFSET,
  ],
}

/** From the key-value store, where the stopwatch and the pump link both note their counts. */
export async function mirroredSession(
  type: 'sleep' | 'pumping',
  phase: Phase,
): Promise<OngoingSession> {
  const [start, count, stretchStart, offset] = await keyValueStore.multiGet(mirrorKeys[type])
  return {
    type,
    session_state: phase,
    timer_value: count || 0,
    timer_start: stretchStart ?? '',
    timer_pause_offset: offset ?? '',
    isContinue: takeIsContinue(type),
    created_date: await appendTimeZone(Number(start) || now()),
  }
}
