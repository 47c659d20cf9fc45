/** What each spoken command asks for, or why it can't be carried out. */
import { GlobalConstants as Keys } from '#/shell/constants'
import { type SpokenMilk } from '#/shell/navigation'
import { phoneUnits } from '#/shell/units'
import { isPumpInSession } from '#/state/home/pumpLink'
import { type RootState } from '#/state/rootState'

import {
  continueBreasFeeding,
  pauseBreastFeeding,
  startBreastFeeding,
  stopBreastfeeding,
} from './feedRules'
import { byVoice, noSession, type Outcome } from './outcome'
import { type VoiceCommandEvent, type VoiceCommandTitle } from './voiceCommand'

type State = Pick<RootState, 'timer' | 'home' | 'user'>
/**
 * A rule only reads the state and returns an outcome. The time is passed in, so the same arguments
 * give the same answer.
 */
type Rule = (command: VoiceCommandEvent, state: State, now: number) => Outcome

/**
 * The command's field is spelled `lengthtType`, and the screen takes it as `lengthType`. An amount
 * that wasn't spoken arrives as 0.
 */
const trackLength: Rule = ({ length: amount, lengthtType: lengthType }) => ({
  open: { name: 'GrowthScreen', params: { ...byVoice, amount, lengthType } },
})

const trackWeight: Rule = ({ weight: amount, weightType }) => ({
  open: { name: 'WeightScreen', params: { ...byVoice, amount, weightType } },
})

const trackNappy: Rule = ({ diaperType: type }, { home }) => {
  // Undefined if the list isn't there or lacks the selected baby. The screen is opened all the
  // same.
  const baby = home.babies?.find(({ babyId }) => babyId === home.selected_baby.babyId)
  return { open: { name: 'NappyTrackingScreen', params: { ...byVoice, type, baby } } }
}

const trackVirtualMilkStorage: Rule = () => ({
  open: { name: 'FreezerTrackingScreen', params: undefined },
})

const createReminder: Rule = (voiceData) => ({
  open: { name: 'AddReminderScreen', params: { voiceData } },
})

/**
 * The same state in two forms: plain "true" under one key and {"isStatus":true} under the other.
 */
const sleepNotes = (isStatus: boolean) => ({
  [Keys.IS_TIME_ACTIVE_SLEEP]: String(isStatus),
  [Keys.IS_SLEEP]: JSON.stringify({ isStatus }),
})

/** A sleep that is paused goes on. */
const trackStartSleep: Rule = (_command, { timer }, now) => {
  if (timer.sleepState === 'true') {
    return {
      refusal: 'voice_command.active_sleep_title',
      advice: 'voice_command.active_sleep_body',
    }
  }
  // A paused sleep keeps its first start. Only a new one begins now.
  const start = String(timer.sessions.sleep?.start ?? now)
  return {
    notes: { ...sleepNotes(true), [Keys.START_TIMESTAMP_SLEEP]: start },
    ongoing: 'sleep/start',
    open: { name: 'SleepScreen', params: byVoice },
  }
}

const trackStopSleep: Rule = (_command, { timer }) => {
  // Asks for a session and not for a running stopwatch, so a paused sleep can be stopped too.
  if (!timer.sessions.sleep) return noSession
  return {
    notes: sleepNotes(false),
    ongoing: 'sleep/stop',
    open: { name: 'SleepScreen', params: { ...byVoice, callTrackingApi: true } },
  }
}

const pumpingNotes = (isStarted: boolean) => ({
  [Keys.IS_P_TIMER_STARTED]: JSON.stringify(String(isStarted)),
})

const startPumping: Rule = (_command, state) => {
  // A linked pump can be in session while the stopwatch stands still, so both are asked.
  if (state.timer.pumpingState === 'true' || isPumpInSession(state)) {
    return { refusal: 'voice_command.active_pump_title', advice: 'voice_command.active_pump_body' }
  }
  const params = { ...byVoice, isLeftPress: true }
  return {
    notes: pumpingNotes(true),
    ongoing: 'pumping/start',
    open: { name: 'BreastFeedingPumpingScreen', params },
  }
}

const mostMilk = { ml: 1000, oz: 34 }

/**
 * The number is capped but not converted: a spoken 40 becomes 34 oz with imperial units and stays
 * 40 ml otherwise. The mother's units come first, then the phone's, and whatever isn't imperial
 * counts as ml. The lower end needs no check, as `readVoiceCommand` has turned negative amounts
 * into 0.
 */
function spokenMilk(command: VoiceCommandEvent, { user }: State): SpokenMilk {
  const units = user.userProfile?.mother?.units || phoneUnits()
  const milkUnit = units === Keys.UNIT_IMPERIAL ? 'oz' : 'ml'
  return { ...command, milkUnit, milkQuantity: Math.min(command.milkQuantity, mostMilk[milkUnit]) }
}

const stopPumping: Rule = (command, state) => {
  const name = 'BreastFeedingPumpingScreen'
  const params = { ...byVoice, pumpingData: spokenMilk(command, state) }
  // The stopwatch goes first: if it has a session, running or paused, that one is stopped even
  // while a pump is in session.
  if (state.timer.sessions.pumping) {
    return {
      notes: pumpingNotes(false),
      ongoing: 'pumping/stop',
      open: { name, params: { ...params, callTrackingApiOnPumpingStop: true } },
    }
  }
  // Only the pump ends its own session. It is saved then, with the milk that was spoken.
  if (isPumpInSession(state)) return { open: { name, params: { ...params, isFrom: 'bluetooth' } } }
  return noSession
}

/**
 * A map finds only the titles listed here, while a plain object would also answer to inherited
 * names such as "constructor". The `satisfies` check makes a title without a rule a type error.
 */
const rules = new Map<string, Rule>(
  Object.entries({
    'Track Length': trackLength,
    'Track Weight': trackWeight,
    'Track a diaper': trackNappy,
    'Virtual Milk Storage': trackVirtualMilkStorage,
    'Create Reminder': createReminder,
    'Start Sleep': trackStartSleep,
    'Stop Sleep': trackStopSleep,
    'Start Pumping': startPumping,
    'Stop Pumping': stopPumping,
    'Start breastfeeding': ({ side }, { timer }) => startBreastFeeding(side, timer),
    'Pause breastfeeding': (_command, { timer }) => pauseBreastFeeding(timer),
    'Continue breastfeeding': ({ side }, { timer }) => continueBreasFeeding(side, timer),
    StopBreastfeeding: (_command, { timer }) => stopBreastfeeding(timer),
  } satisfies Record<VoiceCommandTitle, Rule>),
)

/** A command that the app doesn't know leads to nothing. */
export const handleSiriValidations: Rule = (command, state, now) =>
  rules.get(command.title)?.(command, state, now) ?? {}
