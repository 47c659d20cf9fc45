import { useEffect, useState } from 'react'

import { now } from '#/platform/clock'
import { oneMinute } from '#/shell/dates'

import { useReturnToFront } from './useReturnToFront'

/** The present, for what grows old on the screen: it moves on each minute and when the user comes back. */
export function useNow(): number {
  const [time, setTime] = useState(now)
  useReturnToFront(() => setTime(now()))
  useEffect(() => {
    const ticking = setInterval(() => setTime(now()), oneMinute)
    return () => clearInterval(ticking)
  }, [])
  return time
}
