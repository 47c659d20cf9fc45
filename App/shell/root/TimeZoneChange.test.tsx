/*
 * Checks when a change of time zone restarts the script, with the restart mocked and the timers
 * faked. Each test starts with the phone in Zurich and the app resting at a tab; `fly` moves the
 * phone to Los Angeles. The table then goes through what must hold the restart back, and checks
 * that it comes once that is over.
 */
import { act, render } from '@testing-library/react-native'
import { AppState } from 'react-native'
import { Provider } from 'react-redux'

import { Dialog, DialogHost } from '#/components/dialog'
import { setDeviceLocale } from '#/platform/locale/index.test-twin'
import { restartApp } from '#/platform/restart'
import { countAsSave } from '#/services/sync/saveAndSend'
import { noteEngineZone } from '#/shell/dates'
import { NavigationService } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { plainStore } from '#/testing/plainStore'

import { TimeZoneChange } from './TimeZoneChange'

jest.useFakeTimers()
const inFront = jest.spyOn(NavigationService, 'routeInFront')
const restarts = () => jest.mocked(restartApp).mock.calls.length
/**
 * Ten seconds hold three of the component's checks, at 3, 6 and 9 seconds.
 */
const aWhile = () => act(() => jest.advanceTimersByTimeAsync(10_000))

// The zone is set before it is noted, so that each test begins with no difference between phone
// and script.
beforeEach(() => {
  jest.mocked(restartApp).mockClear()
  AppState.currentState = 'active'
  inFront.mockReturnValue('MyBabyScreen')
  setDeviceLocale({ timeZone: 'Europe/Zurich' })
  noteEngineZone()
})

/**
 * The dialog sits beside the component in the same host, which is how the component learns that
 * one is shown.
 */
function open(hasDialog = false) {
  const store = plainStore()
  const content = (isDialogOpen: boolean) => (
    <Provider store={store}>
      <DialogHost>
        <TimeZoneChange />
        <Dialog visible={isDialogOpen} title="Vitamin D" />
      </DialogHost>
    </Provider>
  )
  const { rerender } = render(content(hasDialog))
  return { dispatch: store.dispatch, closeDialog: () => rerender(content(false)) }
}

const fly = () => setDeviceLocale({ timeZone: 'America/Los_Angeles' })

test('without a flight nothing restarts, and after one the script does, once', async () => {
  open()
  await aWhile()
  expect(restarts()).toBe(0)
  fly()
  // A minute first, in which the component's clock moves on and it notices the new zone. The two
  // waits after it show that the restart is not repeated.
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  await aWhile()
  await aWhile()
  expect(restarts()).toBe(1)
})

// Each entry begins what is in the way and returns the function that ends it.
test.each<[string, () => () => unknown]>([
  [
    'a nappy is being entered',
    () => {
      inFront.mockReturnValue('NappyTrackingScreen')
      open()
      return () => inFront.mockReturnValue('StatsScreen')
    },
  ],
  ['a dialog is open', () => open(true).closeDialog],
  [
    'a pump is in session',
    () => {
      const { dispatch } = open()
      act(() => {
        dispatch(HomeActions.isPumpConnected(true))
        dispatch(HomeActions.pumpSessionActive(true))
      })
      return () => dispatch(HomeActions.pumpSessionActive(false))
    },
  ],
  [
    'an entry is being saved',
    () => {
      open()
      // Replaced by the promise's own `resolve`; the arrow returned below looks it up when it is
      // called.
      let end = () => {}
      void countAsSave(() => new Promise<void>((resolve) => (end = resolve)))
      return () => end()
    },
  ],
  [
    'the app is in the background',
    () => {
      open()
      AppState.currentState = 'background'
      return () => (AppState.currentState = 'active')
    },
  ],
])('while %s, the restart waits', async (_, begin) => {
  // The flight comes before the drawing, so the new zone is found at once.
  fly()
  const end = begin()
  await aWhile()
  expect(restarts()).toBe(0)
  act(() => void end())
  await aWhile()
  expect(restarts()).toBe(1)
})
