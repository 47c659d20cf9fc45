/** What the pumping screen shows of a linked pump. */
import { type LinkedVariant, type PumpLinkState, type PumpVariant } from '#/state/home/pumpLink'
import { ldcDefaults } from '#/state/home/pumpValues'

/**
 * Translation keys, named after what the user does because several models share one.
 */
const pressPower = 'breastfeeding_pump.pumping_paused_pliva'
const holdPower = 'breastfeeding_pump.pumping_paused_tavlo'
const holdPause = 'breastfeeding_pump.pumping_paused_verdane'

interface LinkedModel {
  title: string
  /** Tells how a paused session is ended on that pump. */
  howToEnd: typeof pressPower | typeof holdPower | typeof holdPause
}

/**
 * The `Record` type demands an entry for each linked variant, so a new one does not compile until
 * it has a title and a way to end.
 */
const models: Record<LinkedVariant, LinkedModel> = {
  pliva: { title: 'Calyra Pliva', howToEnd: pressPower },
  handsfree: { title: 'Calyra Hands-free', howToEnd: pressPower },
  tavlo: { title: 'Orrin Tavlo', howToEnd: holdPower },
  tavlohf: { title: 'Orrin Tavlo Hands-free', howToEnd: holdPower },
  unaro: { title: 'Unaro Hands-free', howToEnd: holdPower },
  bivra: { title: 'Bivra Hands-free', howToEnd: holdPower },
  verdane: { title: 'Verdane', howToEnd: holdPause },
}

/** None for a pump that is only timed by hand. */
export function modelOf(variant: PumpVariant | null): LinkedModel | undefined {
  // The wider type allows a lookup with any variant and makes the result possibly undefined, which
  // callers take to mean that the pump cannot be linked.
  const known: Partial<Record<PumpVariant, LinkedModel>> = models
  return known[variant ?? '']
}

export interface LiveValues {
  /** Seconds; the goal is 0 without one. */
  timer: number
  goal: number
  battery: string
  isCharging: boolean
  level: number
  phase: number
  /** Only the older family has rhythms. */
  rhythm?: number
  hasAirLeak: boolean
}

/**
 * Compared with the whole alert value, not as a bit within it.
 */
const airLeak = 32

/** The newer family reports 0 until the level has been changed. */
const startLevel = ldcDefaults.pumpLevel

/**
 * Records hold numbers or text: '300' gives 300, while a missing or unreadable value gives NaN and
 * so 0.
 */
const numberOf = (value: number | string | undefined) => Number(value) || 0

/**
 * Brings the records of both families into one shape. Only the record of the variant's own family
 * is read, so values left in the other one cannot show through; an unknown variant gets zeros and
 * an empty battery text.
 */
export function liveValues(
  variant: PumpVariant | null,
  { plivaData, verdaneData }: Pick<PumpLinkState, 'plivaData' | 'verdaneData'>,
): LiveValues {
  const isOlder = variant === 'verdane'
  const isNewer = !isOlder && modelOf(variant) !== undefined
  // Goal, rhythm and air leak are read from this one alone, so for the newer family they are 0,
  // undefined and false.
  const older = isOlder ? verdaneData : null
  const record = isNewer ? plivaData : older
  // A level of 0 becomes the start level for the newer family only; for the older one it stays 0.
  return {
    timer: numberOf(record?.timer),
    goal: numberOf(older?.goalTime),
    battery: record?.battery_level ?? '',
    isCharging: numberOf(record?.batteryCharging) === 1,
    level: numberOf(record?.pumpLevel) || (isNewer ? startLevel : 0),
    phase: numberOf(record?.phaseLevel),
    rhythm: older?.rhythemLevel === undefined ? undefined : numberOf(older.rhythemLevel),
    hasAirLeak: numberOf(older?.deviceAlertState) === airLeak,
  }
}

/**
 * Strictly greater, so a goal of 0 or one just reached is not ahead.
 */
export const isGoalAhead = ({ timer, goal }: LiveValues) => goal > timer

export function shownSeconds(live: LiveValues, countsDown: boolean): number {
  return countsDown && isGoalAhead(live) ? live.goal - live.timer : live.timer
}

export type LinkStatus = 'waiting' | 'paused' | 'lost' | 'airLeak' | 'running'

/**
 * The order of the checks is the order of precedence, since several can hold at once.
 */
export function statusOf(
  live: LiveValues,
  link: Pick<PumpLinkState, 'isConnected' | 'pumpRunning' | 'isConnectionPause'>,
): LinkStatus {
  // Both conditions are needed: a pump that has just started is also at 0, and one that stopped
  // after 120 seconds is not waiting.
  if (live.timer === 0 && !link.pumpRunning) return 'waiting'
  if (link.isConnectionPause) return 'paused'
  if (!link.isConnected) return 'lost'
  return live.hasAirLeak ? 'airLeak' : 'running'
}
