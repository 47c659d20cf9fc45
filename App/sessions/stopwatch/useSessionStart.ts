import { useEffect, useState } from 'react'

import { now } from '#/platform/clock'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { type TimedSession, TimerActions } from '#/state/timer'

/**
 * The start that will be saved. A time that is chosen before the session has begun stays with the
 * screen until it does, so that a visit without a session leaves nothing behind for the next one.
 */
export function useSessionStart(kind: TimedSession) {
  const dispatch = useAppDispatch()
  const stored = useAppSelector(({ timer }) => timer.sessions[kind]?.start)
  const [openedAt] = useState(now)
  const [chosen, setChosen] = useState<number>()
  const hasBegun = stored !== undefined

  useEffect(() => {
    if (hasBegun && chosen !== undefined) dispatch(TimerActions.setSessionStart(kind, chosen))
  }, [hasBegun, chosen, kind, dispatch])

  return {
    start: chosen ?? stored ?? openedAt,
    setStart: (time: Date) => setChosen(time.getTime()),
    forgetStart: () => setChosen(undefined),
  }
}
