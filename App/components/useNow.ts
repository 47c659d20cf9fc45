import { useEffect, useState } from 'react'

import { now } from '#/platform/clock'

import { useReturnToFront } from './useReturnToFront'

const minute = 60_000

/** The present, for what grows old on the screen: it moves on each minute and when the user comes back. */
export function useNow(): number {
  const [time, setTime] = useState(now)
  useReturnToFront(() => setTime(now()))
  useEffect(() => {
    const ticking = setInterval(() => setTime(now()), minute)
    return () => clearInterval(ticking)
  }, [])
  return time
}
