/*
 * Drives the whole pumping screen in a test app with its own server: opening it, filling in the
 * form, saving, and handing over to a linked pump. Results are read from the store, the local
 * records and the server, as well as from the screen. One signed-in app serves all the tests, so
 * each starts by resetting the stopwatches, the hand-entered data and the state of the pump link.
 * The clock moves only when a test adds to `time`.
 */
import { type Action } from '@reduxjs/toolkit'
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { shownAlerts } from '#/platform/alert/index.test-twin'
import { analyticsLog } from '#/platform/analytics/index.web'
import { replaceClock } from '#/platform/clock'
import { files } from '#/platform/files'
import { keyValueStore } from '#/platform/keyValueStore'
import { photos, samplePhoto } from '#/platform/photoPicker/index.test-twin'
import { findPicture } from '#/services/sync/pictures'
import { startTestApp, type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { storeUnits } from '#/shell/units'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { TimerActions } from '#/state/timer'
import { readRecords } from '#/storage/reads'
import { saveAccepted } from '#/storage/writes'
import { isBackAtTabs, openScreen, patience, press, signInWithBaby } from '#/testing/screens'

import { BreastFeedingPumpingScreen } from './BreastFeedingPumpingScreen'
import { type Opening } from './useOpening'

let app: TestApp
/**
 * Starts an hour back. The steps added below come to less than half an hour, so the replaced clock
 * stays behind the real one.
 */
let time = Math.floor(Date.now() / 1000) * 1000 - 3_600_000
afterAll(replaceClock(() => time))

beforeAll(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
})
beforeEach(async () => {
  // One test below switches to imperial units, so metric is set again before each test; the
  // amounts expected in ml depend on it.
  await keyValueStore.multiSet([
    [GlobalConstants.UNITS, 'metric'],
    [GlobalConstants.USER_NAME, app.store.getState().user.userProfile!.mother!.username!],
  ])
  app.store.dispatch(TimerActions.resetStopwatches())
  app.store.dispatch(HomeActions.pumpingManualData(null))
  app.store.dispatch(HomeActions.isPumpConnected(false))
  app.store.dispatch(HomeActions.pumpSessionActive(false))
})
afterAll(() => app.stop())

const open = (opening?: Opening) =>
  openScreen(app, BreastFeedingPumpingScreen, 'BreastFeedingPumpingScreen', opening)
/**
 * `act` lets the renders and effects that follow from the action finish before the test goes on.
 */
const dispatch = (action: Action) => act(async () => void app.store.dispatch(action))
const session = () => app.store.getState().timer.sessions.pumping
const stored = () => app.store.getState().home.manualDataFromPumping
/**
 * Gives a list, so that matching it against a single item also checks that there is just one
 * entry.
 */
const onServer = (id?: string) => app.server.store.all('trackings').filter((each) => each.id === id)
const containersOf = (createdFrom: string) => readRecords('VirtualFreezerSchema', { createdFrom })
const command = (type: string) => AppActions.saveShortcutData({ type: `pumping/${type}` })

/**
 * More than one element can carry the label, and the last of them is the one to type into.
 */
function type(label: string, text: string) {
  fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text)
}

/** The ending side has options of the same names, further down. */
const chooseAmount = (side: string) => fireEvent.press(screen.getAllByText(side)[0]!)

async function storeInBag(number: string) {
  await press('Bag', 'radio')
  await press('Fridge', 'radio')
  type('Number', number)
  type('Tray', '2')
}

test('a refusal keeps all and stores no milk; the next Save makes one entry and one container', async () => {
  await open({ isLeftPress: true, saveToVirtualStorage: true })
  const { id, start } = session()!
  // The opening has already started the stopwatch. The entry gets 31 whole seconds, and each side
  // half of that, 15.5.
  time += 31_900
  // With no side chosen, 120 is the total and is split into 60 and 60. Setting the left to 70 then
  // leaves the right at 60 and makes the total 130.
  type('Volume', '120')
  chooseAmount('Left')
  type('Volume', '70')
  await press('SAVE')
  expect(screen.getByText('Please add container type(Bag/Bottle)')).toBeOnTheScreen()

  await storeInBag('5')
  // These ten minutes must not show in the entry: its duration stays at the 31 seconds reached by
  // the first Save, although that one was turned down for want of a container type.
  time += 600_000
  // Refuses one request only, so the next Save goes through. In between, no container may exist
  // for an entry that the server did not accept.
  app.server.faults.add({ matching: 'POST /api/rest/tracking', reply: 'refuse', times: 1 })
  await press('SAVE')
  await screen.findByText('Refused on demand.', {}, patience)
  expect(await containersOf(id)).toEqual([])
  await press('OK')

  await press('SAVE')
  await screen.findByText('Congratulations', {}, patience)
  await press('OK')
  await isBackAtTabs()
  const amounts = { amountTotal: 130, amountLeft: 70, amountRight: 60, amountTotalUnit: 'ml' }
  expect(onServer(id)).toMatchObject([
    { ...amounts, durationTotal: 31, durationLeft: 15.5, lastBreast: 1, savedMilk: true },
  ])
  const containers = await containersOf(id)
  expect(containers).toMatchObject([{ amount: 130, number: 5, tray: 2, containerType: 2 }])
  // The three days in the fridge run from the start of the session, not from the moment of saving.
  expect(Date.parse(containers[0]!.expireAt) - start).toBe(3 * 24 * 3_600_000)
  expect(analyticsLog).toContainEqual({
    event: 'pump_tracking',
    parameters: expect.objectContaining({ duration: '00:00:31', milk_volume_ml: '130' }),
  })
  expect(session()).toBeNull()
  expect(stored()).toEqual(expect.not.objectContaining({ inventory: expect.anything() }))

  // A new session that reuses number 5 must be turned down, since the first container already has
  // it.
  screen.unmount()
  await open({ isLeftPress: true, saveToVirtualStorage: true })
  time += 5000
  type('Volume', '50')
  await storeInBag('5')
  await press('SAVE')
  await screen.findByText(/has already been used/, {}, patience)
  expect(onServer(session()?.id)).toEqual([])
})

test('sides that were entered outlast a touch of the number field, which shows the chosen one', async () => {
  const amounts = { amountTotal: 132.5, amountLeft: 70, amountRight: 62.5 }
  app.store.dispatch(HomeActions.pumpingManualData(amounts))
  await open()
  const field = () => screen.getAllByLabelText('Volume').at(-1)!
  // Focus alone must not write the total back, which would replace 70 and 62.5 with two equal
  // halves.
  await act(async () => fireEvent(field(), 'focus'))
  expect(stored()).toMatchObject(amounts)

  chooseAmount('Left')
  type('Volume', '5')
  chooseAmount('Right')
  // Submits the right side without typing. If the field still showed the left side's 5, that would
  // overwrite the 62.5; as it shows the right amount, the total becomes 5 + 62.5 = 67.5.
  await act(async () => fireEvent(field(), 'submitEditing'))
  expect(stored()).toMatchObject({ amountTotal: 67.5, amountLeft: 5, amountRight: 62.5 })
})

test('a missing amount is asked for, and a session of no time is not saved', async () => {
  // Opened without parameters, the screen leaves the stopwatch idle, so saving without an amount
  // runs into the check for a duration of zero.
  await open()
  await press('SAVE')
  await press('Save without amount')
  expect(shownAlerts.at(-1)?.message).toMatch(/can not be 0/)

  await press('Start')
  const { id } = session()!
  time += 60_000
  await press('SAVE')
  // This answer does two things: it saves the entry without an amount and stores the wish not to
  // be asked again.
  await press('Never show this again')
  await isBackAtTabs()
  expect(onServer(id)).toMatchObject([{ durationTotal: 60, amountTotal: 0, savedMilk: false }])
  expect(await keyValueStore.getItem(GlobalConstants.VOLUME_NEVER_SHOW_AGAIN)).toBe('true')
})

test('a spoken stop saves the counted time and the spoken milk, once', async () => {
  app.store.dispatch(TimerActions.startStopwatch('pumping'))
  const { id } = session()!
  time += 900_000
  // The stop arrives twice, as a waiting command and as a flag of the opening, and must still lead
  // to a single entry.
  app.store.dispatch(command('stop'))
  const milk = { isSaveMilk: 'Yes', container: 'Bottle', bottleNumber: '8', trayNumber: '1' }
  await open({
    isSiriNameReturned: true,
    callTrackingApiOnPumpingStop: true,
    pumpingData: { ...milk, milkUnit: 'oz', milkQuantity: 4 },
  })
  time += 1000
  await isBackAtTabs()
  // 4 oz is about 118.3 ml, kept as 118 with 59 for each side. The second added after opening is
  // not counted.
  expect(onServer(id)).toMatchObject([{ durationTotal: 900, amountTotal: 118, amountLeft: 59 }])
  expect(await containersOf(id)).toMatchObject([{ number: 8, containerType: 1, location: 2 }])
})

test('a stop from the lock screen neither starts nor saves an idle stopwatch', async () => {
  // `isLeftPress` came with an opening that started the stopwatch in the first test. Here a stop
  // is waiting, so no session may begin, and the command has to be cleared so that it is not
  // obeyed later.
  app.store.dispatch(command('stop'))
  await open({ isLeftPress: true, isFrom: 'ble_manual' })
  expect(session()).toBeNull()
  expect(app.store.getState().app.shortcutData).toBeNull()
})

const live = {
  ...{ batteryCharging: 0, battery_level: '80%', deviceAlertState: 0, deviceState: 3 },
  ...{ timer: '300', goalTime: '900', pumpLevel: '5', phaseLevel: '1', rhythemLevel: '0' },
}
/**
 * A pump session gives its start in seconds, whereas the stopwatch's session uses milliseconds.
 * Starting 300 seconds back agrees with the duration of 300.
 */
const begin = (id: string) =>
  HomeActions.beginPumpSession({
    ...{ id, pumpId: 'pump', start: time / 1000 - 300 },
    ...{ duration: 300, level: 5, phase: 1 },
  })
const onPump = () => app.store.getState().home.pumpSessions.at(-1)
const note = () => screen.getByLabelText('Add Note')

test('a pump takes the screen over, and the stopwatch keeps what was entered for it', async () => {
  GetterSetter.setPumpName('verdane')
  await open()
  await dispatch(TimerActions.setStopwatchDuration('pumping', 30))
  type('Add Note', 'by hand')
  // Taken before the pump is linked and compared at the end, to show that the pump's session
  // changes nothing in the timer slice.
  const { timer } = app.store.getState()
  await dispatch(HomeActions.getPumpId('pump'))
  await dispatch(HomeActions.isPumpConnected(true))
  expect(screen.getByRole('heading', { name: 'Verdane' })).toBeOnTheScreen()
  // Linked, but with no session begun on the pump yet, the screen has neither a Save button nor a
  // note field.
  expect(screen.queryByText('SAVE')).toBeNull()
  expect(screen.queryByLabelText('Add Note')).toBeNull()

  await dispatch(begin('first'))
  expect(note()).toHaveDisplayValue('')
  type('Add Note', 'on the pump')
  expect(onPump()?.form.note).toBe('on the pump')
  screen.unmount()
  // The pump is still connected, but this opening does not come from `bluetooth`, so the form of
  // the stopwatch is shown with its own note.
  await open()
  expect(note()).toHaveDisplayValue('by hand')
  expect(app.store.getState().timer).toEqual(timer)
})

test('the form of a pump outlasts a lost connection and leaving, and the next session has its own', async () => {
  GetterSetter.setPumpName('verdane')
  await dispatch(HomeActions.getPumpId('pump'))
  await dispatch(HomeActions.isPumpConnected(true))
  await dispatch(HomeActions.pumpSessionActive(true))
  await dispatch(HomeActions.verdanePumpData(live))
  await dispatch(begin('second'))
  await open({ isFrom: 'bluetooth' })
  // With 300 of the goal's 900 seconds done, 600 remain, shown as 10 minutes. A press switches to
  // the 5 minutes that have passed.
  await press(/00 : 10 : 00/)
  expect(screen.getByText(/00 : 05 : 00/)).toBeOnTheScreen()

  // 120 is halved into 60 and 60; the right side then becomes 40, which leaves a total of 100.
  type('Volume', '120')
  chooseAmount('Right')
  type('Volume', '40')
  await press('Save to Virtual Milk Storage', 'switch')
  await storeInBag('9')
  photos.next = samplePhoto
  await press('Picture view')
  await press('Choose from Library...')
  // The picture is stored asynchronously, so the form is read only once it has the picture's id.
  await waitFor(() => expect(onPump()?.form.pictureId).toBeTruthy(), patience)
  const { form } = onPump()!
  expect(form).toMatchObject({ amountLeft: 60, amountRight: 40, inventory: { number: '9' } })
  const kept = (await findPicture({ of: 'entry', id: form.pictureId! }))!
  expect(await files.exists(kept.path)).toBe(true)

  await dispatch(HomeActions.connectionState('Connection lost'))
  await dispatch(HomeActions.isPumpConnected(false))
  expect(screen.getByText('Connection lost')).toBeOnTheScreen()
  // The pump's screen stays up after the connection is lost, and a start command must not set the
  // hand stopwatch going behind it.
  await dispatch(command('start'))
  expect(session()).toBeNull()
  await press('Minimize')
  await isBackAtTabs()
  screen.unmount()

  await open({ isFrom: 'bluetooth' })
  expect(screen.getByText('100 ml')).toBeOnTheScreen()
  expect(onPump()?.form).toEqual(form)
  // A session that already has an amount keeps the unit it was entered in. Only the next one,
  // `third`, starts in ounces.
  await act(() => storeUnits('imperial'))
  expect(screen.getByText('100 ml')).toBeOnTheScreen()
  await dispatch(begin('third'))
  expect(await screen.findAllByText('0 oz')).not.toHaveLength(0)
})

test('a session whose milk is gone offers no other amount, and still takes a note', async () => {
  const entry = { trackingType: 2, trackAt: new Date(time).toISOString(), amountTotal: 90 }
  // The entry says that its milk was stored, but no container is saved for it, which is how milk
  // that has been used up looks.
  await saveAccepted('Tracking', [{ ...entry, id: 'fed', savedMilk: true }])
  await dispatch(HomeActions.getPumpId('pump'))
  await dispatch(begin('saved'))
  await dispatch(HomeActions.pumpSessionSaved('saved', 'fed', onPump()!.form))
  await open({ isFrom: 'bluetooth' })
  // Waits for the note first: on a screen that is not filled in yet, the missing slider would
  // prove nothing.
  await waitFor(() => expect(note()).toBeOnTheScreen(), patience)
  expect(screen.queryByRole('slider')).toBeNull()
})

test('spoken milk belongs to the session that is under way on the pump, not to the next one', async () => {
  await dispatch(HomeActions.getPumpId('pump'))
  await dispatch(begin('spoken'))
  const pumpingData = { isSaveMilk: 'No', milkUnit: 'ml', milkQuantity: 60 } as const
  await open({ isFrom: 'bluetooth', pumpingData })
  expect(onPump()?.form).toMatchObject({ amountTotal: 60 })
  // The screen stays open with the same `pumpingData`, so a new session is where the spoken amount
  // could wrongly be applied a second time.
  await dispatch(begin('after'))
  expect(onPump()?.form).toEqual(expect.not.objectContaining({ amountTotal: 60 }))
})
