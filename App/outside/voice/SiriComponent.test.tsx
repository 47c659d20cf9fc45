/*
 * Speaks commands to the mounted component by emitting the extension's event, then follows them
 * through the real rules, store and screens to the entries on the test server. Nothing happens at
 * the moment of speaking, so the tests wait for a timer state or a new entry before they go on.
 * They share one app, a clock that moves only when a test adds to `time`, and the list of ids that
 * were there before each test.
 */
import { Provider } from 'react-redux'
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'

import { replaceClock } from '#/platform/clock'
import { emitFromExtension } from '#/platform/extensions/index.test-twin'
import { isSaveUnderWay } from '#/services/sync/saveAndSend'
import { startTestApp, type TestApp } from '#/services/testApp'
import { BreastFeedingPumpingScreen, BreastFeedingScreen } from '#/sessions'
import { batchTypes } from '#/shell/entryCodes'
import { storeUnits } from '#/shell/units'
import { AppActions } from '#/state/app'
import { TimerActions } from '#/state/timer'
import { isBackAtTabs, openOneOf, patience, signInWithBaby } from '#/testing/screens'
import { NappyTrackingScreen, SleepScreen, WeightScreen } from '#/tracking'

import { WidgetActions } from '../widget'

import { SiriComponent } from './SiriComponent'

let app: TestApp
/**
 * Starts an hour back on a whole second. The tests add about 910 seconds in all, so the clock
 * stays behind the real time and durations come out in whole seconds.
 */
let time = Math.floor(Date.now() / 1000) * 1000 - 3_600_000
afterAll(replaceClock(() => time))

const popUp = jest.fn()
const timer = () => app.store.getState().timer
const until = (isReached: () => unknown) =>
  waitFor(() => expect(isReached()).toBeTruthy(), patience)
/**
 * The payload is JSON text with the command under `Event`, the form that `readVoiceCommand`
 * parses.
 */
const say = (title: string, more = {}) =>
  emitFromExtension('onSessionConnect', JSON.stringify({ Event: { title, ...more } }))

let before: string[]
/**
 * The app is started once for all tests, so entries of earlier tests are told apart by their ids.
 */
const newEntries = () => app.server.store.all('trackings').filter(({ id }) => !before.includes(id))

async function expectSaved(entry: object) {
  await until(() => newEntries().length)
  await isBackAtTabs()
  // A list of one also fails if a second entry was saved.
  expect(newEntries()).toMatchObject([entry])
  expect(popUp).not.toHaveBeenCalled()
}

beforeAll(async () => {
  app = await startTestApp()
})
beforeEach(async () => {
  await signInWithBaby(app)
  await storeUnits('metrical')
  app.store.dispatch(AppActions.signInSuccess())
  popUp.mockClear()
  before = app.server.store.all('trackings').map(({ id }) => id)
  render(
    <Provider store={app.store}>
      <SiriComponent siriValidationPopUp={popUp} />
      {/* It opens screens for the same commands. */}
      <WidgetActions />
    </Provider>,
  )
  const screens = {
    BreastFeedingScreen,
    BreastFeedingPumpingScreen,
    SleepScreen,
    NappyTrackingScreen,
    WeightScreen,
  }
  await openOneOf(app, screens, 'Baby')
})
afterAll(() => app.stop())

test('a feed is started, paused, continued, paused again and stopped', async () => {
  // Each round runs the left side for 60 seconds and rests for 5. Only the running time counts, so
  // two rounds give 120.
  for (const title of ['Start breastfeeding', 'Continue breastfeeding']) {
    say(title, { side: 'Left' })
    await until(() => timer().bfLeftState === 'true')
    time += 60_000
    say('Pause breastfeeding')
    await until(() => timer().bfLeftState === 'pause')
    time += 5000
  }
  say('StopBreastfeeding')
  await expectSaved({ trackingType: 1, durationLeft: 120, durationRight: 0 })

  // The save has cleared the session, so this stop is refused. That refusal has no advice, hence
  // the undefined message.
  say('StopBreastfeeding')
  await until(() => popUp.mock.calls.length)
  expect(popUp).toHaveBeenCalledWith('You do not have an active session', undefined)
})

test('a spoken stop keeps the note that was typed for the sleep', async () => {
  say('Start Sleep')
  await until(() => timer().sleepState === 'true')
  fireEvent.changeText(screen.getByLabelText('Add Note'), 'restless')
  time += 90_000
  // The stop must reach the sleep screen that is already open. A replaced screen would start anew,
  // without the typed note.
  say('Stop Sleep')
  await expectSaved({ trackingType: 5, durationTotal: 90, remark: 'restless' })
})

test('a sleep that is started while the last one is being saved is not cleared with it', async () => {
  say('Start Sleep')
  await until(() => timer().sleepState === 'true')
  const first = timer().sessions.sleep!.id
  time += 90_000
  // Holds the save open for a second, so that the next start is spoken while it is under way.
  app.server.faults.add({ matching: 'POST /api/rest/tracking', times: 1, delay: 1000 })
  say('Stop Sleep')
  await until(isSaveUnderWay)
  say('Start Sleep')
  // The state alone could still be that of the first sleep, so the id has to differ too.
  await until(() => timer().sleepState === 'true' && timer().sessions.sleep?.id !== first)
  expect(newEntries()).toMatchObject([{ id: first, durationTotal: 90 }])
  act(() => void app.store.dispatch(TimerActions.clearSession('sleep')))
})

test('pumping that was begun by hand is stopped with the spoken milk', async () => {
  act(() => void app.store.dispatch(TimerActions.startStopwatch('pumping')))
  time += 600_000
  // The quantity comes as text and is saved as a number.
  say('Stop Pumping', { milkQuantity: '120' })
  await expectSaved({ trackingType: 2, durationTotal: 600, amountTotal: 120 })
})

test.each([
  ['Track Weight', { weight: '3.5', weightType: 'Kg' }, { trackingType: 6 }],
  ['Track a diaper', { diaperType: 'both' }, { batchType: batchTypes.both }],
])('a spoken nappy is saved though "%s" follows at once', async (title, more, second) => {
  say('Track a diaper', { diaperType: 'poo' })
  // Without this wait both commands would fall within the 300 milliseconds in which only the last
  // one counts.
  await until(() => screen.queryByLabelText('Add Note'))
  say(title, more)
  await until(() => newEntries().length === 2)
  await isBackAtTabs()
  expect(newEntries()).toMatchObject([{ batchType: batchTypes.poo }, second])
})

test('of two commands in quick succession only the second is carried out', async () => {
  say('Track a diaper', { diaperType: 'poo' })
  say('Track Weight', { weight: '3.5', weightType: 'Kg' })
  await expectSaved({ trackingType: 6, weight: 3500 })
})
