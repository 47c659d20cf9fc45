/*
 * Plays system state changes to a mounted AppStateHandler and reads the effects from a store with
 * the app's own reducers. `start` mounts it and hands back `become`, which calls the listeners
 * collected by the mocked AppState.addEventListener. Time moves only when a test adds to `time`,
 * so an absence is exactly as long as the test says.
 */
import { AppState, type AppStateStatus } from 'react-native'
import { type Action, configureStore, type Middleware, Tuple } from '@reduxjs/toolkit'
import { act, render } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { replaceClock } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { setConnected } from '#/platform/network/index.test-twin'
import { GlobalConstants } from '#/shell/constants'
import { AppActions } from '#/state/app'
import { reducers } from '#/state/reducers'
import { RemoteConfigActions } from '#/state/remoteConfig'

import { AppStateHandler } from './AppStateHandler'

/**
 * Never set back between tests; only differences count, so each test may begin wherever the last
 * one left the clock.
 */
let time = Date.parse('2026-03-01T03:00:00Z')
let restoreClock: () => void

/**
 * An empty object is enough, because the handler only asks whether interfaceUrls is truthy before
 * it requests the configuration.
 */
const hasAddresses = RemoteConfigActions.getRemoteConfigSuccess({ interfaceUrls: {} })

/** The service over a store without request handlers; `sent` lists what it dispatches. */
async function start(...before: Action[]) {
  const sent: string[] = []
  const record: Middleware = () => (next) => (action) => {
    sent.push((action as Action).type)
    return next(action)
  }
  const store = configureStore({ reducer: reducers, middleware: () => new Tuple(record) })
  for (const action of before) store.dispatch(action)
  const view = render(
    <Provider store={store}>
      <AppStateHandler />
    </Provider>,
  )
  // All given states are played within one act, one directly after the other, so
  // `become('background', 'active')` is an absence of zero milliseconds.
  const become = (...states: AppStateStatus[]) =>
    act(async () => {
      for (const [event, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
        if (event === 'change') states.forEach(listener)
      }
    })
  // Drops the actions of the preparation and of the mount, so that `sent` holds only what a test
  // itself brings about.
  sent.length = 0
  return { store, sent, become, isBusy: () => view.toJSON() !== null }
}

// Without the clearing, `become` would also call the listeners of components from earlier tests.
beforeEach(() => {
  jest.mocked(AppState.addEventListener).mockClear()
  restoreClock = replaceClock(() => time)
})
afterEach(() => restoreClock())

// 300 seconds are 300,000 ms, which is no longer below the limit, so the opt-in counts as left;
// 299,000 ms still is. Under 'inactive' no departure is noted, so the time away is 0 although 3600
// seconds have passed.
test.each([
  ['five minutes', ['background'], 300, true],
  ['a second less', ['background'], 299, false],
  ['an hour under the control centre, which is not away', ['inactive'], 3600, false],
] as const)('an unfinished opt-in after %s', async (_what, away, seconds, isLeft) => {
  const unfinished = AppActions.optedState({ value: false, market: 'US_B2C' })
  const { store, become, isBusy } = await start(
    hasAddresses,
    AppActions.signInSuccess(),
    unfinished,
  )
  // This first round trip shows that a return clears the noted departure. If it stayed, the
  // 'inactive' row would measure its hour from here and count as away.
  await become('background', 'active')
  await become(...away)
  time += seconds * 1000
  await become('active')
  expect(store.getState().app.opted.state).toBe(isLeft ? 'background' : 'initial')
  // Whoever comes back finds her form as she left it.
  expect(isBusy()).toBe(false)
})

test('an app that last ended in the background knows that it is in front now', async () => {
  const { store } = await start(hasAddresses, AppActions.checkAppState('background'))
  expect(store.getState().app.appState).toBe('active')
})

test('the stopwatches learn when the app went away', async () => {
  const { become, store } = await start(hasAddresses)
  await become('background')
  expect(await keyValueStore.getItem(GlobalConstants.BACKGROUND_TIME_STAMP)).toBe(String(time))
  expect(store.getState().app.appState).toBe('background')
})

// Nothing answers STARTUP in this store, so the count of running loads stays at one and the
// spinner remains.
test('a missing configuration is asked for again on return', async () => {
  const { sent, become, isBusy } = await start()
  await become('background', 'active')
  expect(sent).toContain('STARTUP')
  expect(isBusy()).toBe(true)
})

test('the store knows whether there is a network', async () => {
  const { store } = await start()
  expect(store.getState().app.isInternetAvailable).toBe(true)
  act(() => setConnected(false))
  expect(store.getState().app.isInternetAvailable).toBe(false)
  act(() => setConnected(true))
})
