/*
 * Draws the whole container over a real set of reducers and checks what it does beside the
 * screens: cookies, idle reloads, returns to the app, dialogs and the Bluetooth request. Each test
 * calls `start` with the actions that make up its starting state, then acts through the store, a
 * touch, the timers or the listeners of `AppState`. No request is answered, so the tests look at
 * the actions sent, at the store's state or at the text on the screen. Timers, listeners and the
 * phone's user are shared and are reset before each test.
 */
import { AppState, type AppStateStatus } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { type Action, configureStore, type Middleware, Tuple } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { http } from '#/platform/http'
import { setConnected } from '#/platform/network/index.test-twin'
import { user as phoneUser } from '#/platform/permissions/index.test-twin'
import { NavigationService } from '#/shell/navigation'
import { AppActions } from '#/state/app'
import { GetterSetter } from '#/state/processValues'
import { reducers } from '#/state/reducers'
import { RemoteConfigActions } from '#/state/remoteConfig'
import { raiseStorageNotice } from '#/storage/notices'

import { RootContainer } from './RootContainer'

/** What the screens and the pump link do by themselves is not the container's. */
jest.mock('./screens', () => {
  // Each entry is a function that returns the component, as the navigator's `getComponent`
  // expects, so `blank` is handed over and not called here.
  const blank = () => null
  return {
    tabScreens: {
      MyBabyScreen: () => blank,
      StatsScreen: () => blank,
      ShopScreen: () => blank,
      AlbumScreen: () => blank,
      MoreScreen: () => blank,
    },
    screens: {},
  }
})
jest.mock('#/pumps', () => ({ BleRootConnection: () => null }))

/**
 * Without initial metrics the provider waits for the native side to measure the insets, and would
 * draw none of its children in a test.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, right: 0, bottom: 34, left: 0 },
}

/** The container over a store without request handlers; `sent` lists the actions since it was drawn. */
function start(...before: Action[]) {
  // One array for the whole test: `record` pushes to it, and the caller holds the same one.
  const sent: Action[] = []
  const record: Middleware = () => (next) => (action) => {
    sent.push(action as Action)
    return next(action)
  }
  // The tuple takes the place of the toolkit's default middleware. An action is recorded before
  // the reducers see it, and a request changes no more than they do with it.
  const store = configureStore({ reducer: reducers, middleware: () => new Tuple(record) })
  // Dispatched before the drawing, so that the container finds this state when it mounts.
  for (const action of before) store.dispatch(action)
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={store}>
        <RootContainer />
      </Provider>
    </SafeAreaProvider>,
  )
  // Drops the starting actions and those sent on mounting. The array is emptied, not replaced,
  // because `record` goes on writing to it.
  sent.length = 0
  return { store, sent, dispatch: (action: Action) => act(() => void store.dispatch(action)) }
}

const signedIn = [AppActions.rehydrationComplete(), AppActions.signInSuccess()]

/** Sends the app away and back. */
function leaveAndReturn(away: AppStateStatus = 'background') {
  // The listeners are taken from the mock's recorded calls, which are cleared before each test so
  // that those of earlier containers are not called again.
  const listeners = jest.mocked(AppState.addEventListener).mock.calls
  for (const state of [away, 'active'] as const) {
    act(() => listeners.forEach(([event, listener]) => event === 'change' && listener(state)))
  }
}

/** By their types; a request in the background by its own. */
const names = (actions: Action[]) =>
  actions.map((action) => ('request' in action ? (action.request as Action) : action).type)

// The fake timers have to be in place before `start`, or the container's idle timer would run on
// the real clock.
beforeEach(() => {
  jest.useFakeTimers()
  jest.mocked(AppState.addEventListener).mockClear()
  phoneUser.asked = []
})

describe('cookies of an earlier user', () => {
  const clearCookies = jest.spyOn(http, 'clearCookies')
  beforeEach(() => clearCookies.mockClear())

  test('go only when it is known that nobody is signed in', () => {
    // Nothing has been restored yet, so a signed-in user may still turn up; the cookies have to
    // wait for `rehydrationComplete`.
    const { dispatch } = start()
    expect(clearCookies).not.toHaveBeenCalled()
    dispatch(AppActions.rehydrationComplete())
    expect(clearCookies).toHaveBeenCalledTimes(1)
  })

  test('are the session of a signed-in user, and stay', () => {
    start(...signedIn)
    expect(clearCookies).not.toHaveBeenCalled()
  })
})

describe('ten minutes without a touch', () => {
  const wait = (minutes: number) => act(() => jest.advanceTimersByTime(minutes * 60_000))
  afterEach(() => act(() => setConnected(true)))

  // The touch comes after 9 minutes, and 9 more bring no request although 18 have passed since the
  // start. One more minute makes ten since the touch and loads the profile; ten more load it
  // again.
  test('load the profile, again and again; a touch starts them anew', () => {
    const { sent } = start(...signedIn)
    wait(9)
    // The event climbs from the label to the nearest ancestor that handles it, which is how a
    // touch on a screen reaches the container's root view.
    fireEvent(screen.getByText('MORE'), 'startShouldSetResponderCapture')
    wait(9)
    expect(names(sent)).toEqual([])
    wait(1)
    expect(names(sent)).toEqual(['GET_USER_PROFILE'])
    wait(10)
    expect(names(sent)).toEqual(['GET_USER_PROFILE', 'GET_USER_PROFILE'])
  })

  test.each([
    ['offline', false, signedIn],
    ['signed out', true, [AppActions.rehydrationComplete()]],
  ])('load nothing %s', (_how, isConnected, before) => {
    setConnected(isConnected)
    const { sent } = start(...before)
    // Time enough for three loads, if the conditions did not hold them back.
    wait(30)
    expect(names(sent)).toEqual([])
  })
})

// Both states are tried, because iOS can report `inactive` without going on to `background`, and a
// return from either has to count.
test.each(['background', 'inactive'] as const)(
  'the window is no longer black for the viewer after %s',
  (away) => {
    const { store, dispatch } = start(...signedIn)
    dispatch(AppActions.darkModeStatus(true))
    leaveAndReturn(away)
    expect(store.getState().app.checkDarkMode).toBe(false)
  },
)

test('a return during maintenance asks whether it is over', () => {
  const { sent } = start(
    RemoteConfigActions.getRemoteConfigSuccess({ maintenance: { show: true }, interfaceUrls: {} }),
  )
  // Nothing has been restored here, and maintenance shows all the same, since `rootPage` asks for
  // it first.
  expect(screen.getByText('We will be back soon.')).toBeVisible()
  leaveAndReturn()
  expect(names(sent).filter((name) => name === 'STARTUP')).toHaveLength(1)
})

test('a removed caregiver is told, and led to what she can still do', () => {
  const { store } = start(...signedIn, AppActions.showPopup(true))
  // One press has to do three things: lead to the last tab, take the role away and close the
  // dialog.
  fireEvent.press(screen.getByText('OK'))
  expect(NavigationService.routeInFront()).toBe('MoreScreen')
  expect(store.getState().user.userRole).toBe('NONE')
  expect(screen.queryByText('Caregiver permission revoked')).toBeNull()
})

test('after a lost session, the dashboard loads again for whoever signs in', () => {
  const { dispatch } = start(...signedIn)
  // Set after `start`, because the container sets it to false on mounting. Set earlier, it would
  // be false before the logout and the test would prove nothing.
  GetterSetter.setDashboardLoaded(true)
  dispatch(AppActions.loggedOut())
  expect(GetterSetter.getDashboardLoaded()).toBe(false)
})

test('notices about the entries on the phone show one after the other', () => {
  start(...signedIn)
  // Both are raised before the first dialog is answered, so the second has to wait in the queue.
  // The first OK brings it up, and the second OK leaves none.
  act(() => {
    raiseStorageNotice('fileReplaced')
    raiseStorageNotice('openElsewhere')
  })
  fireEvent.press(screen.getByText('OK'))
  expect(screen.getByText(/open in another tab/)).toBeVisible()
  fireEvent.press(screen.getByText('OK'))
  expect(screen.queryByText('OK')).toBeNull()
})

test('Bluetooth is asked for at start, unless it was refused for good', async () => {
  start()
  // An empty async `act` lets the promises started on mounting settle before the result is read.
  await act(async () => {})
  expect(phoneUser.asked).toHaveLength(1)
  phoneUser.asked = []
  // Forgets what the first start stored, so that the two refusals below are all the second one
  // finds.
  localStorage.clear()
  ;['bluetoothScan', 'bluetoothPeripheral'].forEach((permission) =>
    localStorage.setItem(`permission:${permission}`, 'blocked'),
  )
  start()
  await act(async () => {})
  expect(phoneUser.asked).toEqual([])
})
