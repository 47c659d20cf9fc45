import { type Store } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { onRecordsChanged } from '#/storage/changes'
import { getLatestEntries } from '#/storage/entries'
import { coalesce } from '#/storage/queue'

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/**
 * Keeps the newest three entries of a baby and its mother in the store, whoever writes entries.
 * Returns the function that ends it.
 */
export function followLatestEntries(
  { getState, dispatch }: Store<RootState>,
  babyId: string,
): () => void {
  let isOver = false
  const read = coalesce(async () => {
    const latest = await getLatestEntries(babyId, 3).catch(console.warn)
    if (latest && !isOver && !isSame(latest, getState().home.lastThreeTrackings)) {
      dispatch(HomeActions.updateLastThreeTracking(latest))
    }
  })

  read()
  const end = onRecordsChanged((types) => {
    if (types.has('Tracking')) read()
  })
  return () => {
    isOver = true
    end()
  }
}
