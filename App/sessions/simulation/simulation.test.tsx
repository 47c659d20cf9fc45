/**
 * Days of random use: the real store with its persistence, the headless timers, the saving and the
 * database, on a phone that is locked, slow, killed and set back, and that changes to another baby in
 * mid-session. What ends up stored must be what really ran, for the baby for whom it began.
 * SEED=7 repeats one story; with SEEDS=100, so many are told from there on.
 */
import { AppState, type AppStateStatus } from 'react-native'
import { type Action } from '@reduxjs/toolkit'
import { act, renderHook } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { takeEvery } from 'redux-saga/effects'

import { now, replaceClock } from '#/platform/clock'
import { saveContraction } from '#/services/entries/saveContraction'
import { type Outcome, tellOutcome } from '#/services/server/outcomes'
import { AppActions } from '#/state/app'
import { createAppStore } from '#/state/createAppStore'
import { HomeActions } from '#/state/home'
import { restorable } from '#/state/persistence/restore'
import { reducers } from '#/state/reducers'
import {
  isCounting,
  secondsOf,
  type TimedSession,
  timedSessions,
  TimerActions,
} from '#/state/timer'
import { deleteAllData } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { saveAccepted } from '#/storage/writes'

import { SessionTimers } from '../engine/SessionTimers'
import { useSession } from '../stopwatch/useSession'

import { babies, Truth, watchesOf } from './truth'

// Screens count as not focused here, so the hook under test runs without a real navigator.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => false }),
}))

const steps = 400
const stories = Number(process.env.SEEDS ?? (process.env.SEED ? 1 : 4))
/**
 * SEED=7 with SEEDS=3 gives 7, 8 and 9; with neither set, the stories are 1 to 4.
 */
const seeds = Array.from({ length: stories }, (_, at) => Number(process.env.SEED ?? 1) + at)

const appListeners = new Set<(state: AppStateStatus) => void>()

/** Milliseconds that the phone's clock has gained on the one that nobody can set. */
let gained = 0
// The first clock can be set by the user, the second can't: whatever the story adds to the first
// by setting it is taken off again through gained.
replaceClock(
  () => Date.now(),
  () => Date.now() - gained,
)

// The database is emptied and filled before the fake timers begin, as its work may need real ones
// to finish.
beforeEach(async () => {
  expect(await deleteAllData()).toBeUndefined()
  await saveAccepted(
    'AddBaby',
    babies.map((babyId) => ({ babyId, birthday: '2026-01-02', username: 'nora' })),
  )
  jest.useFakeTimers({ now: new Date('2026-03-01T03:00:00Z') })
  jest.spyOn(console, 'debug').mockImplementation()
  jest.spyOn(console, 'log').mockImplementation()
  AppState.currentState = 'active'
  // Collects the listeners, so that appBecomes can tell them of a change that no real phone
  // reports.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    appListeners.add(listener)
    return { remove: () => appListeners.delete(listener) }
  })
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

/**
 * Even with 0 milliseconds this runs the timers that are due and lets pending promises go on.
 */
const runTimers = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))
const appBecomes = (state: AppStateStatus) =>
  act(async () => {
    AppState.currentState = state
    for (const listener of appListeners) listener(state)
  })

/** Starts the app on what the phone holds. The server answers an upload when the story says so. */
async function startApp() {
  const uploads: string[] = []
  // Takes the place of the server: uploads are only noted, and each waits until answer is called
  // with an outcome.
  const { store } = createAppStore(restorable(reducers), function* () {
    const types = ['TRACKING_API', 'MOTHER_TRACKING_API']
    yield takeEvery(types, ({ meta }: ReturnType<typeof HomeActions.trackingApi>) => {
      uploads.push(meta?.requestId ?? '')
    })
  })
  await runTimers(0)
  store.dispatch(AppActions.checkInternetConnection(true))
  const open = (kind: TimedSession) =>
    renderHook(() => useSession(kind), {
      wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
    })
  // The timers are mounted apart from any screen, so sessions go on counting while no screen is
  // open.
  const timers = renderHook(() => undefined, {
    wrapper: () => (
      <Provider store={store}>
        <SessionTimers />
      </Provider>
    ),
  })
  const answer = (outcome: Outcome<unknown>) =>
    act(async () => uploads.splice(0).forEach((id) => tellOutcome(id, outcome)))
  function stop() {
    timers.unmount()
    // Listeners of the stopped process must not hear what the next one is told.
    appListeners.clear()
    // Clearing the timers also winds their clock back.
    const time = now()
    jest.clearAllTimers()
    jest.setSystemTime(time)
  }
  return { store, open, answer, stop }
}

/**
 * A repeatable random sequence, so that a failing seed can be run again. Seed 1 starts at 7919,
 * and the first draw makes the state 382258049, so below(2) gives 1. The products stay under 2^53
 * and are exact. Seed 0 would give nothing but zeros.
 */
function diceOf(seed: number) {
  let state = seed * 7919
  const below = (limit: number) => (state = (state * 48_271) % 2_147_483_647) % limit
  const oneOf = <Item,>(items: readonly Item[]) => items[below(items.length)]!
  return { below, oneOf }
}

test.each(seeds)(
  'what is saved is what really ran (seed %i)',
  async (seed) => {
    const { below, oneOf } = diceOf(seed)
    const truth = new Truth()
    const expected: object[] = []
    let app = await startApp()
    const dispatch = (action: Action) => act(() => void app.store.dispatch(action))

    function selectBaby(babyId: string) {
      dispatch(HomeActions.setSelectedBaby({ babyId }))
      truth.selectedBaby = babyId
    }

    // Changes the baby of a session that has begun and leaves the selected baby as it is.
    function chooseInHeader(kind: TimedSession) {
      if (!truth.starts.has(kind)) return
      const babyId = oneOf(babies)
      const screen = app.open(kind)
      act(() => screen.result.current.baby.choose(babyId))
      screen.unmount()
      truth.babies.set(kind, babyId)
    }

    // The truth is moved first, then the timers, by the same amount.
    async function wait(milliseconds: number) {
      truth.pass(milliseconds)
      await runTimers(milliseconds)
    }

    // Moves the clock without firing timers, like a phone too busy or asleep to tick. The engine
    // has to find the lost time from the clock.
    function passWithoutTicks(milliseconds: number) {
      truth.pass(milliseconds)
      jest.setSystemTime(now() + milliseconds)
    }

    /** Whatever the old process would still do is undone: the phone holds what it held at the kill. */
    async function killAndRestart() {
      // The copy is taken before the old process is wound up, since answering its uploads can
      // still write to the storage.
      const keys = Array.from(
        { length: localStorage.length },
        (_, at) => localStorage.key(at) ?? '',
      )
      const held = keys.map((key) => [key, localStorage.getItem(key) ?? ''] as const)
      // What was being saved is on the phone and stays unsent.
      await app.answer({ kind: 'unanswered' })
      app.stop()
      localStorage.clear()
      for (const [key, text] of held) localStorage.setItem(key, text)

      // Up to two hours go by with the app closed, and sessions that were running go on counting.
      passWithoutTicks(below(2 * 3_600_000))
      AppState.currentState = 'active'
      app = await startApp()
      await runTimers(0)
    }

    async function save(kind: TimedSession) {
      const start = truth.starts.get(kind)
      if (start === undefined) return
      const screen = app.open(kind)
      // The remark holds the seconds of each stopwatch, such as "65,0" for left and right, which
      // makes the saved times comparable with the truth.
      const press = () =>
        void screen.result.current.save((timer) => ({
          trackingType: 1,
          remark: watchesOf[kind].map((watch) => secondsOf(timer, watch)).join(),
          picture: { id: '' },
        }))
      // Two presses in the same moment must lead to one entry, as only one is expected below.
      act(() => [press, press].forEach((each) => each()))
      truth.pause(kind)
      // About half of the saves are answered without delay, the others after up to three seconds.
      await wait(below(2) * below(3000))

      const fate = oneOf(['accepted', 'refused', 'late', 'left', 'killed', 'killed when stored'])
      // After a refusal the session remains, paused and with its times, and no entry is expected.
      // Every other fate must leave the entry on the phone, even if no answer came.
      if (fate === 'refused') {
        await app.answer({ kind: 'refused' })
      } else {
        const remark = watchesOf[kind].map((watch) => truth.secondsOf(watch)).join()
        const babyId = truth.babies.get(kind)
        // Start times are compared in whole seconds: 750 milliseconds past a second are cut off.
        expected.push({ start: start - (start % 1000), remark, babyId })
        truth.end(kind)
      }
      if (fate === 'accepted' || fate === 'killed when stored') {
        await app.answer({ kind: 'success', answer: {} })
      }
      if (fate === 'late') await wait(9000)
      await runTimers(0)
      if (fate.startsWith('killed')) await killAndRestart()
      screen.unmount()
    }

    function press(kind: TimedSession) {
      const watch = oneOf(watchesOf[kind])
      // The action is chosen by what the app believes, the truth follows its own state. If the two
      // differ, the comparison after the step shows it.
      const isRunning = isCounting(app.store.getState().timer, watch)
      dispatch((isRunning ? TimerActions.pauseStopwatch : TimerActions.startStopwatch)(watch))
      truth.press(kind, watch, now())
    }

    // Picks from 1 to 5999 seconds, and only for a session that has begun.
    function pick(kind: TimedSession) {
      if (!truth.starts.has(kind)) return
      const [watch, seconds] = [oneOf(watchesOf[kind]), 1 + below(5999)]
      dispatch(TimerActions.setStopwatchDuration(watch, seconds))
      truth.pick(watch, seconds)
    }

    async function pressContraction() {
      const running = truth.contraction
      if (!running || running.isOver) {
        dispatch(TimerActions.startContraction())
        return truth.startContraction()
      }
      dispatch(TimerActions.stopContraction())
      running.isOver = true
      // Read before any restart, which would make the age grow. The start is counted back from
      // now, so a clock that was set in the meantime moves it too.
      const { age, frequency } = running
      const start = now() - age
      expected.push({ start: start - (start % 1000), seconds: Math.floor(age / 1000), frequency })
      await runTimers(0)
      if (below(3) === 0) await killAndRestart()

      // Read only after the possible restart, so a stopped contraction has to survive the kill.
      const stopped = app.store.getState().timer.stoppedContraction!
      const { store } = app
      const pain = { painLevel: 1, note: '' }
      // Not awaited yet, because it may wait for the answer that is given below.
      const saving = saveContraction(store, { ...stopped, ...pain }, new AbortController().signal)
      await runTimers(0)
      if (below(3) === 0) {
        await killAndRestart()
      } else {
        // Unlike a refused session, a refused contraction still counts as stored: it was added to
        // the expected entries above.
        await app.answer(oneOf([{ kind: 'refused' }, { kind: 'success', answer: {} }]))
        await saving
        dispatch(TimerActions.contractionSaved(stopped.id))
      }
      // Holds after a kill as well, although nothing has dispatched contractionSaved in that case.
      expect(app.store.getState().timer.stoppedContraction).toBeNull()
    }

    // Entries that appear more than once are drawn more often. Those that take no kind ignore the
    // one they are given.
    const happenings: ((kind: TimedSession) => unknown)[] = [
      press,
      press,
      () => press('breastfeeding'),
      () => press('breastfeeding'),
      () => {
        dispatch(TimerActions.toggleBothSides())
        truth.pressBoth(now())
      },
      pick,
      save,
      () => selectBaby(oneOf(babies)),
      chooseInHeader,
      () => passWithoutTicks(below(5000)),
      async (kind) => {
        press(kind)
        await appBecomes('background')
        const timeAsleep = below(3_600_000)
        passWithoutTicks(timeAsleep)
        // The clock that nobody can set stands still during this sleep, while the phone's clock
        // goes on.
        gained += timeAsleep
        await (below(2) ? appBecomes('active') : killAndRestart())
      },
      killAndRestart,
      async (kind) => {
        // The kill follows the press at once, so the press must already have reached the phone's
        // storage.
        press(kind)
        await runTimers(0)
        await killAndRestart()
      },
      pressContraction,
      () => {
        // Up to one hour back or forward. No time really passes, so the truth's stopwatches don't
        // move.
        const change = below(7_200_000) - 3_600_000
        gained += change
        jest.setSystemTime(now() + change)
        truth.setClock(change)
      },
    ]

    selectBaby(babies[0])
    // Else a kill in the first step could leave the phone without a baby.
    await wait(1000)
    for (let step = 0; step < steps; step++) {
      await oneOf(happenings)(oneOf(timedSessions))
      await runTimers(0)
      // Long enough for a tick, which alone has to bring what is shown up to date.
      await wait(1000 + below(3000))
      for (const watch of Object.values(watchesOf).flat()) {
        // Must be exactly zero: a negative number, meaning that the app runs ahead, fails too.
        const behind = truth.secondsOf(watch) - secondsOf(app.store.getState().timer, watch)
        if (behind !== 0) throw new Error(`Step ${step}: ${watch} is ${behind} seconds behind`)
      }
    }

    const stored = (await readRecords('Tracking')).map((entry) => ({
      start: Date.parse(entry.trackAt ?? ''),
      ...(entry.isMother
        ? { seconds: entry.durationTotal, frequency: entry.frequency }
        : { remark: entry.remark, babyId: entry.babyId }),
    }))
    // Keeps a story that saved next to nothing from passing.
    expect(expected.length).toBeGreaterThan(10)
    expect(stored).toHaveLength(expected.length)
    // Together with the equal length this rules out missing and surplus entries, in whatever order
    // they were stored.
    expect(stored).toEqual(expect.arrayContaining(expected))
    app.stop()
  },
  120_000,
)
