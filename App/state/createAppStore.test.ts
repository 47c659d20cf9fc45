/*
 * Launches the store again and again on the same storage, to see what is written, restored,
 * dropped or left out. `start` stands for one launch: it builds a new store on what earlier ones
 * left and moves a fake clock until the start-up action has come. Many tests fill the storage
 * through `usedPhone`, some then spoil an entry, and a further launch shows the effect. Changes
 * are written with a delay, so a test lets `changesWritten` pass before it counts on them.
 */
import { AppState } from 'react-native'
import { takeEvery } from 'redux-saga/effects'

import { keyValueStore } from '#/platform/keyValueStore'
import { restartApp } from '#/platform/restart'

import { AppActions } from './app'
import { createAppStore } from './createAppStore'
import { HomeActions } from './home'
import { NavigationActions } from './navigation'
import { restorable } from './persistence/restore'
import { firstDrawing } from './persistence/storeRehydration'
import { forgetAccount, reducers } from './reducers'
import { TimerActions } from './timer'

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'debug').mockImplementation()
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

/** Starts the app's store on what the phone holds; `early` runs before the saved state is there. */
async function start(early?: (store: ReturnType<typeof createAppStore>['store']) => void) {
  const startups = jest.fn()
  // The handler only counts the start-up actions, so no real request handlers run in these tests.
  const { store } = createAppStore(restorable(reducers), function* () {
    yield takeEvery('STARTUP', startups)
  })
  early?.(store)
  // Nothing asynchronous has run up to here, so what `early` dispatched precedes both the saved
  // state and the start-up.
  expect(startups).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(0)
  // If the restored state is still behind the splash screen, the start-up comes at once. If its
  // `rehydrated` is true already, the start-up waits until `firstDrawing` milliseconds have
  // passed.
  const isWaitedFor = !store.getState().app.rehydrated
  expect(startups).toHaveBeenCalledTimes(isWaitedFor ? 1 : 0)
  await jest.advanceTimersByTimeAsync(isWaitedFor ? 0 : firstDrawing)
  expect(startups).toHaveBeenCalledTimes(1)
  return store
}

/**
 * Longer than the delay after which changes are written.
 */
const changesWritten = () => jest.advanceTimersByTimeAsync(300)

/** A phone on which somebody is signed in and a stopwatch runs. */
async function usedPhone() {
  const store = await start()
  store.dispatch(AppActions.signInSuccess())
  store.dispatch(AppActions.rehydrationComplete())
  store.dispatch(AppActions.optedState({ value: true, market: 'INT_B2C' }))
  store.dispatch(AppActions.darkMode('dark'))
  // This and the switch of the baby are set so that the restart has something under way to reset.
  store.dispatch(HomeActions.isPumpConnected(true))
  store.dispatch(HomeActions.switchBabyAction(true))
  store.dispatch(HomeActions.getPumpId('a1'))
  store.dispatch(NavigationActions.sessionNavigation('StatsScreen', 'x'))
  store.dispatch(TimerActions.setStopwatchDuration('left', 90))
  store.dispatch(TimerActions.startStopwatch('left'))
  await changesWritten()
  return store.getState()
}

test('a restart finds everything as it was, except what was under way', async () => {
  const before = await usedPhone()
  // The screen's navigation, the connection and the switch belong to the run that ended; all else
  // must be equal.
  expect((await start()).getState()).toEqual({
    ...before,
    nav: {},
    home: { ...before.home, isConnected: false, isBabySwitching: false, onStopIntervals: false },
  })
})

test('what was forgotten with an account does not come back with a restart', async () => {
  await usedPhone()
  const store = await start()
  store.dispatch(forgetAccount())
  await changesWritten()
  // The third launch reads what the second has written, so the forgetting must have reached the
  // storage and not just the state. The theme belongs to the phone and stays.
  const { home, timer, app } = (await start()).getState()
  expect(JSON.stringify(home)).not.toContain('a1')
  expect(timer.bfLeftState).toBeNull()
  expect(app).toMatchObject({ opted: { value: false }, themeSelected: 'dark' })
})

test('the saved state goes under what happened while it was read', async () => {
  await usedPhone()
  // The theme chosen meanwhile must win over the saved 'dark'. `loggedOut` leaves `signedIn` at
  // the false it starts with, which is no change, so the saved true comes through.
  const store = await start((starting) => {
    starting.dispatch(AppActions.darkMode('light'))
    starting.dispatch(AppActions.loggedOut())
    expect(starting.getState().app.signedIn).toBe(false)
  })
  expect(store.getState().app).toMatchObject({ themeSelected: 'light', signedIn: true })
  await changesWritten()
  expect((await start()).getState().app.themeSelected).toBe('light')
})

test.each([
  ['another marker', () => keyValueStore.setItem('reducerVersion', '0.9')],
  ['no marker', () => keyValueStore.removeItem('reducerVersion')],
])('%s: the snapshot is removed and the app starts afresh, once', async (_case, spoil) => {
  await usedPhone()
  await spoil()
  const store = await start()
  expect(store.getState().app.signedIn).toBe(false)
  // The one entry left is the marker, which the launch has written anew. With it in place the next
  // restart restores again, as the sign-in below shows.
  expect(localStorage).toHaveLength(1)
  expect(await keyValueStore.getItem('reducerVersion')).toBe('1.0')
  store.dispatch(AppActions.signInSuccess())
  await changesWritten()
  expect((await start()).getState().app.signedIn).toBe(true)
})

test('an unreadable marker restores, an unreadable entry starts as new', async () => {
  await usedPhone()
  // The text breaks off inside its quotes and can't be parsed. That value alone falls back to the
  // initial 'light', while the sign-in beside it is restored.
  await keyValueStore.setItem('primary/app.themeSelected', '{"cut of')
  // Only the first read fails; the later ones reach the storage.
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValueOnce(new Error('busy'))
  expect((await start()).getState().app).toMatchObject({ signedIn: true, themeSelected: 'light' })
})

test('a signed-in user gets past the splash screen, also if its own flag is unreadable', async () => {
  await usedPhone()
  // Without a readable flag the initial false would hold, and the splash screen would stay. Being
  // signed in has to be enough to set it.
  await keyValueStore.setItem('primary/app.rehydrated', 'tr')
  expect((await start()).getState().app).toMatchObject({ signedIn: true, rehydrated: true })
})

test('a snapshot without a version loses the bookkeeping of the opt-in, once', async () => {
  await usedPhone()
  // Writes the snapshot's list of names back without anything that stood beside it, the version
  // included.
  const { names } = JSON.parse((await keyValueStore.getItem('primary')) ?? '')
  await keyValueStore.setItem('primary', JSON.stringify({ names }))
  const store = await start()
  expect(store.getState().app).toMatchObject({
    signedIn: true,
    opted: { state: 'initial', value: false, market: null },
  })
  store.dispatch(AppActions.optedState({ value: true }))
  await changesWritten()
  // The opt-in survives this time, so the launch before must have left a snapshot that has its
  // version.
  expect((await start()).getState().app.opted.value).toBe(true)
})

test('a tick of a stopwatch writes its own value alone, several ticks are one write', async () => {
  const store = await start()
  // Gets the first writing over with, so that the spy sees nothing but what follows.
  store.dispatch(TimerActions.setStopwatchDuration('left', 1))
  await changesWritten()
  const multiSet = jest.spyOn(keyValueStore, 'multiSet')
  store.dispatch(TimerActions.setStopwatchDuration('left', 2))
  store.dispatch(TimerActions.setStopwatchDuration('left', 3))
  // The user is signed out already, so this action changes no value and must add no entry to the
  // write.
  store.dispatch(AppActions.loggedOut())
  await changesWritten()
  // One call with one pair: the 2 was overtaken by the 3 before the delay was over.
  expect(multiSet.mock.calls).toEqual([[[['primary/timer.bfLeftDuration', '3']]]])
})

test('a value for which the phone has no room keeps no other from being written', async () => {
  const store = await start()
  const { multiSet } = keyValueStore
  let room = 1000
  jest.spyOn(keyValueStore, 'multiSet').mockImplementation(async (entries) => {
    // One text that is too long fails the whole batch, so the others have to be written without
    // it.
    if (entries.some(([, text]) => text.length > room)) throw new Error('full')
    return multiSet(entries)
  })
  // In JSON the quotes bring the 1000 characters to 1002, just over the room there is.
  store.dispatch(HomeActions.connectionState('x'.repeat(room)))
  store.dispatch(TimerActions.startStopwatch('sleep'))
  await changesWritten()
  const restarted = (await start()).getState()
  expect(restarted.timer.sleepState).toBe('true')
  expect(restarted.home.connectionMessage).toBeUndefined()

  // The first store still holds the text. With room for 2000, the next change, though of another
  // value, must bring it to the storage as well.
  room *= 2
  store.dispatch(TimerActions.setStopwatchDuration('left', 1))
  await changesWritten()
  expect((await start()).getState().home.connectionMessage).toHaveLength(1000)
})

test('a phone that is too busy to read once does not cost the saved state', async () => {
  await usedPhone()
  const { getItem } = keyValueStore
  // Fails the first read of the snapshot and then removes itself, so a second attempt finds the
  // real storage.
  const read = jest.spyOn(keyValueStore, 'getItem').mockImplementation(async (key) => {
    if (key !== 'primary') return getItem(key)
    read.mockRestore()
    throw new Error('busy')
  })
  expect((await start()).getState().app.signedIn).toBe(true)
})

test.each([
  ['leaves the screen', (leave: () => void) => leave()],
  ['restarts', restartApp],
])('changes are written at once when the app %s', async (_what, happen) => {
  // The spy has to be there before the store is made, or it would miss the listeners that the
  // store adds.
  const listen = jest.spyOn(AppState, 'addEventListener')
  const store = await start()
  store.dispatch(TimerActions.setStopwatchDuration('sleep', 5))
  // The clock isn't moved on before the next launch, so a change still waiting for its delay would
  // not be found.
  await happen(() => listen.mock.calls.forEach(([, listener]) => listener('background')))
  expect((await start()).getState().timer.sleepState).toBe('pause')
})

test('a downloaded list too long for the phone is left out and harms nothing else', async () => {
  const store = await start()
  // The list and the sign-in fall into the same delayed write, and the sign-in must arrive
  // although the list doesn't.
  const page = { items: [{ id: 'a', remark: 'x'.repeat(700_000) }] }
  store.dispatch({ ...HomeActions.getTrackingApiSuccess(), getTrackingResponse: page })
  store.dispatch(AppActions.signInSuccess())
  await changesWritten()
  const { app, home } = (await start()).getState()
  expect(app.signedIn).toBe(true)
  expect(home.getTrackingResponse).toBeUndefined()
})

test('in development the state can be changed by nobody but its reducers', async () => {
  const { timeSlices } = (await start()).getState().home
  // The state is frozen to its depth, so even a list inside a slice refuses a change made without
  // an action.
  expect(() => timeSlices.pop()).toThrow()
})
