import { useEffect, useState } from 'react'
import { AppState } from 'react-native'

import { now } from '#/platform/clock'

const minute = 60_000

/** The present, for what grows old on the screen: it moves on each minute and when the user comes back. */
export function useNow(): number {
  const [time, setTime] = useState(now)
  useEffect(() => {
    const move = () => setTime(now())
    const ticking = setInterval(move, minute)
    const returning = AppState.addEventListener('change', (state) => {
      if (state === 'active') move()
    })
    return () => {
      clearInterval(ticking)
      returning.remove()
    }
  }, [])
  return time
}
