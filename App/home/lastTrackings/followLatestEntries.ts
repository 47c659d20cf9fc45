import { isListEqual } from '#/shell/values'
import { HomeActions } from '#/state/home'
import { type RootStore } from '#/state/rootState'
import { followRecords } from '#/storage/changes'
import { getLatestEntries } from '#/storage/entries'

/**
 * Keeps the newest three entries of a baby and its mother in the store, whoever writes entries.
 * Returns the function that ends it.
 */
export function followLatestEntries({ getState, dispatch }: RootStore, babyId: string): () => void {
  const read = () => getLatestEntries(babyId, 3).catch(console.warn)
  return followRecords('Tracking', read, (latest) => {
    if (latest && !isListEqual(latest, getState().home.lastThreeTrackings)) {
      dispatch(HomeActions.updateLastThreeTracking(latest))
    }
  })
}
