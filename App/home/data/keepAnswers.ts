/**
 * Keeps on the phone what any screen has asked the server for. The dashboard stays open under all of
 * them; so an edit screen, for example, only has to close when the server has deleted its entry.
 */

import { keepProfile } from '#/services/profile'
import { type RootStore } from '#/state/rootState'
import { bestEffort, orFailure } from '#/storage/failure'
import { deleteTrackingItem } from '#/storage/trackings'

import { listenForAnswers } from './answers'

/** Returns the function that ends it. */
export function keepAnswers(store: RootStore): () => void {
  const { on, end } = listenForAnswers(store)
  on(
    ({ user }) => user.userProfileSuccess && user.userProfile,
    () => void bestEffort(orFailure(() => keepProfile(store.getState()))),
  )
  on(
    ({ home }) => home.deleteTrackingSuccess && home.deleteTrackingId,
    (id) => void bestEffort(deleteTrackingItem(id)),
  )
  return end
}
