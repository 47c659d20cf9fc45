/**
 * Keeps the displayed stopwatches up to date. The counting is the `timer` slice's: a tick only asks
 * it to count, so one that comes late, twice or never changes no result.
 */
import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { crashReports } from '#/platform/crashReports'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type Stopwatch, type TimerSliceState } from '#/state/timer'

import { clearSavedSessions } from './clearSavedSessions'
import { keepMirror } from './keepMirror'
import { startTick } from './tick'

type StateKey = Extract<keyof TimerSliceState, `${string}State`>

/** `logName` is for the timers whose starts and pauses show in a crash report. */
function headlessTimer(state: StateKey, stopwatches: readonly Stopwatch[], logName?: string) {
  return function SessionTimer() {
    const store = useStore<RootState>()
    const timerState = useAppSelector(({ timer }) => timer[state])
    useEffect(() => {
      if (logName && timerState) {
        crashReports.log(`${logName} - ${timerState === 'true' ? 'Start' : 'Pause'} Calculation`)
      }
      if (timerState === 'true') return startTick(store, stopwatches)
    }, [store, timerState])
    return null
  }
}

const BreastfeedingLeftTimer = headlessTimer('bfLeftState', ['left'])
const BreastfeedingRightTimer = headlessTimer('bfRightState', ['right'])
const BreastfeedingBothTimer = headlessTimer('bfBothTimerState', ['left', 'right'])
const SleepTimer = headlessTimer('sleepState', ['sleep'], 'Sleep timer')
const PumpingTimer = headlessTimer('pumpingState', ['pumping'], 'Pumping timer')
const ContractionTimer = headlessTimer('contractionState', ['contraction'])
const ContractionFrequencyTimer = headlessTimer('contractionFrequencyState', ['frequency'])

/** Lives from a sign-in to the sign-out, and draws nothing. */
export function SessionTimers() {
  const store = useStore<RootState>()
  useEffect(() => {
    void clearSavedSessions(store)
    return keepMirror(store)
  }, [store])
  return (
    <>
      <BreastfeedingLeftTimer />
      <BreastfeedingRightTimer />
      <BreastfeedingBothTimer />
      <SleepTimer />
      <PumpingTimer />
      <ContractionTimer />
      <ContractionFrequencyTimer />
    </>
  )
}
