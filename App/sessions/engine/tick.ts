import { AppState } from 'react-native'
import { type Store } from '@reduxjs/toolkit'

import { type RootState } from '#/state/rootState'
import { type Stopwatch, TimerActions } from '#/state/timer'

/**
 * Counts now, and then each time one of the stopwatches reaches a whole second, until the returned
 * function is called. A fixed interval would drift, and now and then skip a second on the screen.
 */
export function startTick(store: Store<RootState>, stopwatches: readonly Stopwatch[]): () => void {
  let next: ReturnType<typeof setTimeout> | undefined

  function tick() {
    clearTimeout(next)
    store.dispatch(TimerActions.countTime())
    const { fractions } = store.getState().timer
    next = setTimeout(tick, 1000 - Math.max(...stopwatches.map((each) => fractions[each])))
  }

  tick()
  // Counts when the app returns to the front, so that its first frame shows the right time.
  const app = AppState.addEventListener('change', tick)
  return () => {
    clearTimeout(next)
    app.remove()
  }
}
