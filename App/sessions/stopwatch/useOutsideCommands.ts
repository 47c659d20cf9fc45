import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'react-redux'

import { useShortcutTaken } from '#/components/entry'
import { type RootState } from '#/state/rootState'
import { TimerActions } from '#/state/timer'

import { commandFor, type SingleStopwatch } from './commands'

/**
 * Milliseconds from a stop to its save. The user sees the time that is saved, and the rest of a spoken
 * stop, which comes as the route's parameters, has arrived by then.
 */
const saveDelays = { sleep: 1000, pumping: 2000 }

interface Options {
  /** Saves the session after a stop, which has paused it. */
  onStop: () => void
  /** The route says that a spoken stop saves the session. Its command comes too, and only pauses. */
  isSpokenStop: boolean
}

/** Lets what comes from outside the app steer the stopwatch of this screen. */
export function useOutsideCommands(stopwatch: SingleStopwatch, options: Options): void {
  const { onStop, isSpokenStop } = options
  const store = useStore<RootState>()
  const [stops, setStops] = useState(0)

  useShortcutTaken(stopwatch, (action) => {
    const command = commandFor(stopwatch, action, store.getState().timer[`${stopwatch}State`])
    if (!command) return
    const steer = command === 'start' ? TimerActions.startStopwatch : TimerActions.pauseStopwatch
    store.dispatch(steer(stopwatch))
    if (command === 'stop') setStops((count) => count + 1)
  })

  useEffect(() => {
    if (isSpokenStop) store.dispatch(TimerActions.pauseStopwatch(stopwatch))
  }, [isSpokenStop, stopwatch, store])

  const save = useEffectEvent(() => {
    if (!isSpokenStop) onStop()
  })
  useEffect(() => {
    if (stops === 0) return
    const timer = setTimeout(() => save(), saveDelays[stopwatch])
    return () => clearTimeout(timer)
  }, [stops, stopwatch])
}
