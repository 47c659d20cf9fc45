import { useEffect, useState } from 'react'

import { now } from '#/platform/clock'
import { oneMinute } from '#/shell/dates'

import { useReturnToFront } from './useReturnToFront'

/** The present, for what grows old on the screen: it moves on with each minute of the clock and when the user comes back. */
export function useNow(): number {
  const [time, setTime] = useState(now)
  useReturnToFront(() => setTime(now()))
  useEffect(() => {
    let ticking: ReturnType<typeof setTimeout>
    // On the minute: an entry made right after midnight must find the new day.
    const wait = () => {
      ticking = setTimeout(tick, oneMinute - (now() % oneMinute))
    }
    const tick = () => {
      setTime(now())
      wait()
    }
    wait()
    return () => clearTimeout(ticking)
  }, [])
  return time
}
