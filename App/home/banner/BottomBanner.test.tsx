/*
 * Runs the banner against a plain store and checks which row is in view after timer and pump
 * actions. Each test dispatches through the function that show returns, then looks for the single
 * button, since only the row in sight has that role.
 */
import { type Action } from '@reduxjs/toolkit'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { NavigationRoot, NavigationService } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { TimerActions } from '#/state/timer'
import { plainStore } from '#/testing/plainStore'

import { BottomBanner } from './BottomBanner'

// Both the turning of pages and the passing seconds then depend on advanceTimersByTime.
jest.useFakeTimers()

function show() {
  const store = plainStore()
  render(
    <Provider store={store}>
      <NavigationRoot background="white">
        <BottomBanner />
      </NavigationRoot>
    </Provider>,
  )
  // The actions run inside one act, so expectations see the effect of all of them.
  return (...actions: Action[]) => act(() => actions.forEach((action) => store.dispatch(action)))
}

/** Pages that are out of sight have no role. */
const shown = () => screen.queryByRole('button')
/**
 * The same 3000 ms that the banner uses between pages: one call, one turn.
 */
const turn = () => act(() => jest.advanceTimersByTime(3000))

test('the rows follow the stopwatches, take turns, and lead to their screens', () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
  const dispatch = show()
  expect(shown()).toBeNull()

  // Pumping is given 750 seconds, or 12:30, but is not started, so it shows as paused. Sleep comes
  // first although it is dispatched last, because the order is that of the table of rows.
  dispatch(TimerActions.setStopwatchDuration('pumping', 750), TimerActions.startStopwatch('sleep'))
  expect(shown()).toHaveTextContent('Sleep00:00:00')
  turn()
  expect(shown()).toHaveTextContent('Pumping B00:12:30Paused')
  fireEvent.press(screen.getByRole('button'))
  expect(navigate).toHaveBeenCalledWith(
    'BreastFeedingPumpingScreen',
    expect.objectContaining({ isLeftPress: false, isFrom: 'pumping' }),
  )

  dispatch(TimerActions.clearSession('pumping'))
  // One turn has passed since sleep began, hence three seconds.
  expect(shown()).toHaveTextContent('Sleep00:00:03')
  dispatch(TimerActions.clearSession('sleep'), TimerActions.startContraction())
  expect(shown()).toHaveTextContent('Contractions00:00:00')
  dispatch(TimerActions.stopContraction())
  expect(shown()).toBeNull()
})

test('a linked pump has a row with its own time while it runs', () => {
  // Only the timer matters for the expected text: 65 seconds read as 00:01:05.
  const live = {
    timer: '65',
    batteryCharging: 0,
    battery_level: '80%',
    deviceAlertState: 0,
    deviceState: 3,
    goalTime: 0,
    phaseLevel: 0,
    pumpLevel: 2,
    rhythemLevel: 0,
  }
  GetterSetter.setPumpName('verdane')
  const dispatch = show()
  dispatch(HomeActions.isPumpRunning(true), HomeActions.verdanePumpData(live))
  expect(shown()).toHaveTextContent('Pumping B00:01:05')
  dispatch(HomeActions.isPumpRunning(false))
  expect(shown()).toBeNull()
})
