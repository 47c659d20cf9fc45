import { type Store } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { onRecordsChanged } from '#/storage/changes'
import { getLatestEntries } from '#/storage/entries'

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/**
 * Keeps the newest three entries of a baby and its mother in the store, whoever writes entries.
 * Returns the function that ends it.
 */
export function followLatestEntries(
  { getState, dispatch }: Store<RootState>,
  babyId: string,
): () => void {
  let isReading = false
  let isStale = false
  let isOver = false

  /** A download writes many times in a row; a read takes in all that came before it. */
  async function read() {
    isStale = true
    if (isReading) return
    isReading = true
    while (isStale && !isOver) {
      isStale = false
      const latest = await getLatestEntries(babyId, 3).catch(console.warn)
      if (latest && !isOver && !isSame(latest, getState().home.lastThreeTrackings)) {
        dispatch(HomeActions.updateLastThreeTracking(latest))
      }
    }
    isReading = false
  }

  void read()
  const end = onRecordsChanged((types) => {
    if (types.has('Tracking')) void read()
  })
  return () => {
    isOver = true
    end()
  }
}
