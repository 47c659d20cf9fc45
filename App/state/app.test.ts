/*
 * Follows the notice of a silent server through the reducer alone, without a store.
 */
import { AppActions, appReducer } from './app'

test('the user hears of a silent server once each time she comes to the app, and not after a save', () => {
  const timeOut = AppActions.apiNotRespondStatus(true)
  const ok = AppActions.apiNotRespondStatus(false)
  const leave = AppActions.checkAppState('background')
  let state = appReducer(undefined, ok)
  // Each call goes on from the state that the last one left, so the order of the expectations
  // matters.
  const after = (...actions: Parameters<typeof appReducer>[1][]) => {
    state = actions.reduce(appReducer, state)
    return state.isApiNotRespond
  }
  expect(after(timeOut, timeOut)).toBe(true)
  // An answer takes the notice away but not the quiet that came with it, so the next time-out goes
  // unmentioned.
  expect(after(ok, timeOut)).toBe(false)
  expect(after(leave, timeOut)).toBe(true)
  // Leaving ends the quiet, but the save after it brings it back before the time-out comes.
  expect(after(ok, leave, AppActions.changeKept(), timeOut)).toBe(false)
})
