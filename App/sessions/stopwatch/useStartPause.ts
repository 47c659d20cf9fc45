/*
 * Turns a press into a start or a pause; the shown state and the action come from the same
 * `isRunning`, so they agree within a render.
 */
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { isCounting, type SessionStopwatch, TimerActions } from '#/state/timer'

/** What the button of a stopwatch shows and does. */
export function useStartPause(stopwatch: SessionStopwatch) {
  const dispatch = useAppDispatch()
  const isRunning = useAppSelector(({ timer }) => isCounting(timer, stopwatch))
  const handleStartPause = () => {
    dispatch((isRunning ? TimerActions.pauseStopwatch : TimerActions.startStopwatch)(stopwatch))
  }
  return { isRunning, handleStartPause }
}
