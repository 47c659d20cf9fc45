import { shallowEqual } from 'react-redux'

import { useStored } from '#/components/useStored'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { getEntriesById } from '#/storage/entries'

import { offeredSession } from './offeredSession'

export type ShownSession = ReturnType<typeof useShownSession>

/** Not its time, so that nothing but the digits is drawn again each second. */
function withoutTime({ home }: RootState, now: number) {
  const session = offeredSession(home, home.pumpId, now)
  if (!session) return undefined
  const { id, start, entryId, form } = session
  return { id, start, entryId, babyId: form.babyId }
}

/**
 * The session whose form the screen of a linked pump shows: the one under way or, until the next one begins,
 * the one that has just ended. That has an `entry` once it is saved.
 */
export function useShownSession(now: number) {
  const session = useAppSelector((state) => withoutTime(state, now), shallowEqual)
  const entryId = session?.entryId
  const { value: [entry] = [] } = useStored(['Tracking'], entryId, async () =>
    entryId ? getEntriesById([entryId]) : [],
  )
  return { session, entry }
}
