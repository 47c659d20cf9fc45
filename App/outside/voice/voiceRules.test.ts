/*
 * Checks what each spoken command leads to, without screens or a store. The states come from
 * running real timer and home actions through the reducers, and each event passes through
 * `readVoiceCommand` first, so the tables cover parsing and rules together. Outcomes are compared
 * in part: a row names just the fields it is about.
 */
import { type Action } from '@reduxjs/toolkit'

import { I18nFallback } from '#/i18n'
import { HomeActions } from '#/state/home'
import { reducers } from '#/state/reducers'
import { TimerActions } from '#/state/timer'

import { readVoiceCommand } from './voiceCommand'
import { handleSiriValidations } from './voiceRules'

const { startStopwatch: start, pauseStopwatch: pause, startBothSides, pauseSession } = TimerActions
/**
 * The inner call makes the initial state, and the actions are then applied to it in order.
 */
const stateAfter = (actions: Action[]) =>
  actions.reduce(reducers, reducers(undefined, { type: '' }))

/**
 * The event must be readable as a command, as the result is used without a check. The last
 * argument is the time, fixed at 0.
 */
function outcomeOf(Event: object, state = stateAfter([])) {
  return handleSiriValidations(readVoiceCommand(JSON.stringify({ Event }))!, state, 0)
}

/**
 * The order within a list matters, since a pause needs a stopwatch that was started. The linked
 * pump sets only the home state and starts no stopwatch, so it reaches the second half of the
 * pumping rules.
 */
const byHand = {
  nothing: [],
  'left running': [start('left')],
  'left paused': [start('left'), pause('left')],
  'left paused, right running': [start('left'), pause('left'), start('right')],
  'both running': [startBothSides()],
  'both paused': [startBothSides(), pauseSession('breastfeeding')],
  'sleep running': [start('sleep')],
  'sleep paused': [start('sleep'), pause('sleep')],
  'pumping running': [start('pumping')],
  'pumping paused': [start('pumping'), pause('pumping')],
  'a linked pump': [HomeActions.isPumpConnected(true), HomeActions.pumpSessionActive(true)],
} satisfies Record<string, Action[]>

/**
 * Names the title alone. Advice that comes with a refusal is not compared.
 */
const refusal = (key: string) => ({ refusal: `voice_command.${key}_title` })
const opens = (params: object) => ({ open: { params } })
/**
 * The two flags tell which sides are named to the screen, which need not be the sides that were
 * spoken.
 */
const runs = (isLeftPress: boolean, isRightPress: boolean) => opens({ isLeftPress, isRightPress })

// Each row gives the state, the title, the spoken side and the expected part of the outcome. With
// left paused and nothing running, "Both" means only left, the side that was in use. Once right
// runs, the same words name both.
test.each<[keyof typeof byHand, string, string | undefined, object]>([
  ['nothing', 'Start breastfeeding', 'Both', runs(true, true)],
  ['left running', 'Start breastfeeding', 'Left', refusal('active_breastfeeding')],
  ['left running', 'Start breastfeeding', 'Both', runs(false, true)],
  ['left paused', 'Start breastfeeding', 'Both', runs(true, false)],
  ['left paused, right running', 'Start breastfeeding', 'Left', runs(true, true)],
  ['left paused, right running', 'Start breastfeeding', 'Both', runs(true, true)],
  ['left paused, right running', 'Continue breastfeeding', 'Both', runs(true, false)],
  ['left running', 'Continue breastfeeding', 'Both', runs(true, true)],
  ['both paused', 'Continue breastfeeding', 'Right', runs(false, true)],
  ['both running', 'Continue breastfeeding', 'Right', refusal('continue_already_continue')],
  ['nothing', 'Pause breastfeeding', undefined, refusal('pause_no_session')],
  ['both paused', 'Pause breastfeeding', undefined, refusal('pause_already_pause')],
  ['left paused, right running', 'Pause breastfeeding', undefined, opens({ isBoth: true })],
  ['sleep running', 'StopBreastfeeding', undefined, refusal('pause_no_session')],
  ['left paused', 'StopBreastfeeding', undefined, opens({ callTrackingApi: true })],
  ['sleep running', 'Start Sleep', undefined, refusal('active_sleep')],
  ['sleep paused', 'Start Sleep', undefined, { ongoing: 'sleep/start' }],
  ['sleep paused', 'Stop Sleep', undefined, { ongoing: 'sleep/stop' }],
  ['nothing', 'Stop Sleep', undefined, refusal('pause_no_session')],
  ['pumping running', 'Start Pumping', undefined, refusal('active_pump')],
  ['a linked pump', 'Start Pumping', undefined, refusal('active_pump')],
  ['pumping paused', 'Stop Pumping', undefined, { ongoing: 'pumping/stop' }],
  ['a linked pump', 'Stop Pumping', undefined, opens({ isFrom: 'bluetooth' })],
  ['nothing', 'Stop Pumping', undefined, refusal('pause_no_session')],
])('with %s: %s %s', (before, title, side, expected) => {
  expect(outcomeOf({ title, side }, stateAfter(byHand[before]))).toMatchObject(expected)
})

// Amounts are capped at 1000 ml or 34 oz, so 1500 becomes 1000 and 40 becomes 34. Text that is no
// number, a negative amount and a missing one all become 0.
test.each([
  ['metrical', 1500, 1000, 'ml'],
  ['metrical', '120.5', 120.5, 'ml'],
  ['imperial', 40, 34, 'oz'],
  ['metrical', 'a lot', 0, 'ml'],
  ['metrical', -5, 0, 'ml'],
  ['metrical', undefined, 0, 'ml'],
])('in %s units, %p of milk is %d %s', (units, spoken, milkQuantity, milkUnit) => {
  // The stop needs a pumping session, or it would be refused before any milk is looked at.
  const state = stateAfter(byHand['pumping running'])
  const user = { ...state.user, userProfile: { mother: { units } } }
  const outcome = outcomeOf({ title: 'Stop Pumping', milkQuantity: spoken }, { ...state, user })
  expect(outcome).toMatchObject(opens({ pumpingData: { milkQuantity, milkUnit } }))
})

test("a profile without units hears the phone's, which the pumping screen shows", () => {
  const region = jest.replaceProperty(I18nFallback, 'locale', 'de-CH')
  const outcome = outcomeOf(
    { title: 'Stop Pumping', milkQuantity: 90 },
    stateAfter(byHand['pumping running']),
  )
  // Restored before the expectation, so that a failure doesn't leave the region changed for later
  // tests.
  region.restore()
  expect(outcome).toMatchObject(opens({ pumpingData: { milkQuantity: 90, milkUnit: 'ml' } }))
})

// The first title is also a name that every plain object inherits, and it must not find a rule. In
// the second event the side is a list, which counts as not spoken, so no side is named.
test.each([{ title: 'constructor' }, { title: 'Start breastfeeding', side: ['Left'] }])(
  '%j leads to nothing',
  (event) => expect(outcomeOf(event)).toEqual({}),
)

// Covers text that doesn't parse, JSON of the wrong shape, a title that is no text, and a payload
// that is no string.
test.each(['', '{', 'null', '{"Event":7}', '{"Event":{"title":{}}}', undefined])(
  '%p is no command',
  (payload) => expect(readVoiceCommand(payload)).toBeUndefined(),
)
