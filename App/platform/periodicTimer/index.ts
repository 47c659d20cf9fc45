import { AppState } from 'react-native'

import { now } from '#/platform/clock'

/**
 * Calls `tick` after every period, until the returned function is called. Phones stop timers while
 * the app is in the background: the ticks missed there become one, as soon as the app is back.
 */
export function startPeriodicTimer(tick: () => void, period: number): () => void {
  let lastTick = now()
  const run = () => {
    lastTick = now()
    tick()
  }
  let interval = setInterval(run, period)
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active' || now() - lastTick < period) return
    clearInterval(interval)
    interval = setInterval(run, period)
    run()
  })
  return () => {
    clearInterval(interval)
    subscription.remove()
  }
}
