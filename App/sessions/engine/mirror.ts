/** What the key-value store says about each session, for readers outside the store. Null: no entry. */
import { GlobalConstants as Keys } from '#/shell/constants'
import { isPumpInSession } from '#/state/home/pumpLink'
import { latestSession, type PumpSession } from '#/state/home/pumpSessions'
import { type RootState } from '#/state/rootState'
import {
  isCounting,
  isInUse,
  lastWholeSecond,
  secondsOf,
  type Stopwatch,
  type TimedSession,
  type TimerSliceState,
} from '#/state/timer'

export type Mirror = Record<string, string | number | null>

/** The whole seconds since this moment, added to the offset, are the count. */
function stretchStart(timer: TimerSliceState, stopwatch: Stopwatch, offset: number | null) {
  const reached = lastWholeSecond(timer, stopwatch)
  if (reached === null || !isCounting(timer, stopwatch)) return ''
  return reached - (secondsOf(timer, stopwatch) - (offset ?? 0)) * 1000
}

/** While a pump is in session, the pumping entries tell of that one, and not of the stopwatch. */
export const pumpingOnPump = (state: RootState) =>
  isPumpInSession(state) ? latestSession(state.home, state.home.pumpId) : undefined

export const mirrorOf: Record<
  TimedSession,
  (timer: TimerSliceState, onPump?: PumpSession) => Mirror
> = {
  breastfeeding: (timer) => ({
    [Keys.DETAINED_CALENDAR_VALUE_WITHOUT_PUMPING]: timer.sessions.breastfeeding?.start ?? null,
    [Keys.LEFT_TIMER_VALUE]: isInUse(timer, 'left') ? timer.bfLeftDuration : null,
    [Keys.RIGHT_TIMER_VALUE]: isInUse(timer, 'right') ? timer.bfRightDuration : null,
    [Keys.START_TIMESTAMP_BFnP_LEFT]: lastWholeSecond(timer, 'left'),
    [Keys.START_TIMESTAMP_BFnP_RIGHT]: lastWholeSecond(timer, 'right'),
    [Keys.RESET_TIMER]: String(!timer.sessions.breastfeeding),
  }),
  sleep: (timer) => ({
    [Keys.DETAINED_CALENDAR_VALUE_SLEEP]: timer.sessions.sleep?.start ?? null,
    [Keys.SLEEP_TIMER_VALUE]: timer.sessions.sleep && timer.sleepDuration,
    [Keys.SLEEP_START_TIMESTAMP]: stretchStart(timer, 'sleep', timer.sleepPauseOffset),
    [Keys.SLEEP_TIMER_OFFSET]: timer.sleepPauseOffset ?? '',
  }),
  pumping: (timer, onPump) => ({
    [Keys.DETAINED_CALENDAR_VALUE_BREASTFEEDING]: onPump
      ? onPump.start * 1000
      : (timer.sessions.pumping?.start ?? null),
    [Keys.PUMPING_TIMER_VALUE]: onPump
      ? onPump.duration
      : timer.sessions.pumping && timer.pumpingDuration,
    [Keys.START_TIMESTAMP_P]: lastWholeSecond(timer, 'pumping'),
    [Keys.PUMPING_START_TIMESTAMP]: stretchStart(timer, 'pumping', timer.pumpingPauseOffset),
    [Keys.PUMPING_TIMER_OFFSET]: timer.pumpingPauseOffset ?? '',
    [Keys.P_RESET_TIMER]: String(!timer.sessions.pumping),
  }),
}

/** What the voice assistant has noted about a session, as it is once that session is over. */
export const voiceNotesAfter: Record<TimedSession, Mirror> = {
  breastfeeding: {
    [Keys.IS_TIME_ACTIVE_BFnP_LEFT]: 'false',
    [Keys.IS_TIME_ACTIVE_BFnP_RIGHT]: 'false',
    [Keys.IS_LEFT_START]: null,
    [Keys.IS_RIGHT_START]: null,
  },
  sleep: {
    [Keys.IS_TIME_ACTIVE_SLEEP]: null,
    [Keys.START_TIMESTAMP_SLEEP]: null,
    [Keys.IS_SLEEP]: JSON.stringify({ isStatus: false }),
  },
  pumping: { [Keys.IS_P_TIMER_STARTED]: 'false', [Keys.IS_TIME_ACTIVE_P]: null },
}

const feedingCommands = [
  'Start breastfeeding',
  'Pause breastfeeding',
  'Continue breastfeeding',
  'StopBreastfeeding',
  'Start Pumping',
  'Stop Pumping',
]

/** The last voice command is forgotten at the end of a session if it is one of these. */
export const voiceCommandsOf: Record<TimedSession, readonly unknown[]> = {
  breastfeeding: feedingCommands,
  pumping: feedingCommands,
  sleep: ['Start Sleep', 'Stop Sleep'],
}
