import { useEffect, useEffectEvent, useRef } from 'react'

import { type EntryBaby, useEntryBaby } from '#/components/babyChoice'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { type TimedSession, TimerActions } from '#/state/timer'

interface NotedBaby {
  /** The session has begun, whoever times it. */
  hasBegun: boolean
  /** Whom the session is about. */
  babyId: string | undefined
  /** Makes it another baby's. Without a session it does nothing. */
  note: (babyId: string) => void
}

/**
 * Whom a session is about, as its screen shows and changes it. Until it begins, that is the baby of the
 * form. A session that begins while the screen is open is about that baby, whoever is selected by then.
 */
export function useSessionBaby(
  { hasBegun, babyId: noted, note }: NotedBaby,
  form: EntryBaby,
): EntryBaby {
  const hadBegun = useRef(hasBegun)
  const begin = useEffectEvent(() => {
    if (form.babyId && form.babyId !== noted) note(form.babyId)
  })
  useEffect(() => {
    if (hasBegun && !hadBegun.current) begin()
    hadBegun.current = hasBegun
  }, [hasBegun])

  return {
    babyId: noted ?? form.babyId,
    choose(babyId) {
      form.choose(babyId)
      note(babyId)
    },
  }
}

export function useStopwatchBaby(kind: TimedSession): EntryBaby {
  const dispatch = useAppDispatch()
  const session = useAppSelector(({ timer }) => timer.sessions[kind])
  const noted = {
    hasBegun: session !== null,
    babyId: session?.babyId,
    note: (babyId: string) => dispatch(TimerActions.setSessionBaby(kind, babyId)),
  }
  return useSessionBaby(noted, useEntryBaby(session?.babyId))
}
