/*
 * Drives the pump screens through a running test app and its server, from registering a pump to
 * removing it. One app and one signed-in user serve all the tests, so what one test leaves on the
 * server is there for the next. Verdane therefore has to outlive every test but the last, which
 * marks it as removed.
 */
import { type Action } from '@reduxjs/toolkit'
import { act, screen, waitFor } from '@testing-library/react-native'

import { shownAlerts } from '#/platform/alert/index.test-twin'
import { startTestApp, type TestApp } from '#/services/testApp'
import { doubleTap } from '#/shell/doubleTap'
import { NavigationService } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { getStoredTutorials } from '#/storage/tutorialsStore'
import { isBackAtTabs, openOneOf, patience, press, shows, signInWithBaby } from '#/testing/screens'

import { BlePumpDetailScreen } from './detail/BlePumpDetailScreen'
import { PairedPumpListScreen } from './lists/PairedPumpListScreen'
import { ManualPumpsScreen } from './manual/ManualPumpsScreen'

const screens = { BlePumpDetailScreen, ManualPumpsScreen, PairedPumpListScreen }
const verdane = { pumpId: 'a1', name: 'Verdane' }

let app: TestApp
beforeAll(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
  await app.send(HomeActions.addPump({ pumps: [verdane] }))
})
// Selects Verdane again and disconnects it. Nothing else is reset here, so a test has to set the
// session or running flag that it relies on.
beforeEach(() => {
  app.store.dispatch(HomeActions.getPumpId(verdane.pumpId))
  app.store.dispatch(HomeActions.isPumpConnected(false))
})
afterAll(() => app.stop())

/**
 * The spy lets the real method run. An own removal must not reach it, while one made by another
 * phone must, exactly once.
 */
const comesByItself = jest.spyOn(doubleTap, 'changedByItself')
/**
 * For changes made while a screen is mounted: the async `act` lets the resulting renders finish
 * before the next check.
 */
const dispatch = (action: Action) => act(async () => void app.store.dispatch(action))
/**
 * Answers one matching request with status 400. It has to be set before the press that sends the
 * request, and a second try then gets through.
 */
const refuseOnce = (matching: string) => app.answerOnce(matching, {}, 400)
/**
 * Removed pumps stay in the server's table with a flag, so they are filtered out here.
 */
const onServer = () =>
  app.server.store.all('pumps').flatMap(({ name, deleteFlag }) => (deleteFlag ? [] : name))

test('a pump without Bluetooth is registered after a failure, removed, and registered again', async () => {
  // Starts from no name, so that the check after the failure can show that a refused registration
  // sets none.
  GetterSetter.setPumpName(null)
  await openOneOf(app, screens, 'ManualPumpsScreen', { name: 'Kinvo' })
  refuseOnce('rest/pumps')
  await press('CONTINUE')
  await waitFor(() => expect(shownAlerts.at(-1)?.title).toBe('Pump Addition'), patience)
  expect(GetterSetter.getPumpName()).toBeNull()

  await press('CONTINUE')
  await shows('Pump now')
  expect(GetterSetter.getPumpName()).toBe('Kinvo')
  await press('Remove this pump')
  await shows(/successfully removed/)
  expect(comesByItself).not.toHaveBeenCalled()
  await press('OK')
  await isBackAtTabs()
  // Kinvo is gone again, and its removal has not touched Verdane.
  expect(onServer()).toEqual(['Verdane'])

  // Now another pump is linked while Kinvo is registered. Unlike the first time, the stored name
  // must not change to Kinvo.
  GetterSetter.setPumpName('verdane')
  await dispatch(HomeActions.isPumpConnected(true))
  await act(async () => NavigationService.navigate('ManualPumpsScreen', { name: 'Kinvo' }))
  await press('CONTINUE')
  await shows('Remove this pump')
  expect(onServer()).toEqual(['Verdane', 'Kinvo'])
  // The linked pump is still read as what it is.
  expect(GetterSetter.getPumpName()).toBe('verdane')
})

test('a session blocks the removal only while its pump is connected, and a failure is told', async () => {
  // Both flags are needed for the refusal. The second half keeps the session and drops only the
  // connection, and the removal then gets as far as the server.
  app.store.dispatch(HomeActions.pumpSessionActive(true))
  app.store.dispatch(HomeActions.isPumpConnected(true))
  await openOneOf(app, screens, 'BlePumpDetailScreen', { item: verdane })
  await press('Remove this pump')
  await shows(/You cannot remove the pump/)
  await press('OK')

  await dispatch(HomeActions.isPumpConnected(false))
  // Matches the request for Verdane's own id, `a1`. As it is refused, the pump must still be on
  // the server afterwards.
  refuseOnce('rest/pumps/a1')
  await press('Remove this pump')
  await shows(/Pump is not removed/)
  expect(onServer()).toContain('Verdane')
})

test('tutorials that show stay when a later question for them fails', async () => {
  await openOneOf(app, screens, 'BlePumpDetailScreen', { item: verdane })
  await shows('Tutorial Videos')
  // Prepared before the network returns, because coming back online is what makes the app ask for
  // the tutorials again.
  refuseOnce('rest/tutorials')
  act(() => app.setOnline(false))
  act(() => app.setOnline(true))
  // Without this wait the text could be checked before the failure has arrived, and the test would
  // prove nothing.
  await act(() => app.until(({ home }) => home.getPumpTutorialsFailure === true))
  // By then the phone has looked whether it has any itself.
  await act(() => getStoredTutorials({ pumpName: 'Verdane', locale: '' }))
  expect(screen.getByText('Tutorial Videos')).toBeVisible()
})

test('only a connected pump can be chosen, and only its session blocks the set-up', async () => {
  // Set without a connection at first: a pump that counts as running but is not connected must
  // leave the set-up open. Connecting it then flips both buttons.
  app.store.dispatch(HomeActions.isPumpRunning(true))
  await openOneOf(app, screens, 'PairedPumpListScreen')
  const button = (name: RegExp) => screen.getByRole('button', { name })
  expect(button(/Verdane/)).toBeDisabled()
  expect(button(/SETUP/)).toBeEnabled()

  await dispatch(HomeActions.isPumpConnected(true))
  expect(button(/Verdane/)).toBeEnabled()
  expect(button(/SETUP/)).toBeDisabled()
})

test('the page of a pump that another phone removes closes as after an own removal', async () => {
  await openOneOf(app, screens, 'BlePumpDetailScreen', { item: verdane })
  const [row] = app.server.store.all('pumps').filter(({ pumpId }) => pumpId === verdane.pumpId)
  // Changes the server's row behind the app's back, as another phone would. The app learns of it
  // only when it fetches the list again.
  app.server.store.put('pumps', { ...row!, deleteFlag: true })
  await act(async () => void (await app.send(HomeActions.getPumpList())))
  await shows(/successfully removed/)
  expect(comesByItself).toHaveBeenCalledTimes(1)
  await press('OK')
  await isBackAtTabs()
})
