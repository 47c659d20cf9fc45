import { shallowEqual } from 'react-redux'

import { useStored } from '#/components/useStored'
import { useAppSelector } from '#/state/hooks'
import { latestSession } from '#/state/home/pumpSessions'
import { type RootState } from '#/state/rootState'
import { getEntriesById } from '#/storage/entries'

export type ShownSession = ReturnType<typeof useShownSession>

/** Not its time, so that nothing but the digits is drawn again each second. */
function withoutTime({ home }: RootState) {
  const session = latestSession(home, home.pumpId)
  if (!session) return undefined
  const { id, start, entryId, form } = session
  return { id, start, entryId, babyId: form.babyId }
}

/**
 * The session whose form the screen of a linked pump shows: the one under way or, until the next one begins,
 * the one that has just ended. That has an `entry` once it is saved.
 */
export function useShownSession() {
  const session = useAppSelector(withoutTime, shallowEqual)
  const entryId = session?.entryId
  const { value: [entry] = [] } = useStored(['Tracking'], entryId, async () =>
    entryId ? getEntriesById([entryId]) : [],
  )
  return { session, entry }
}
