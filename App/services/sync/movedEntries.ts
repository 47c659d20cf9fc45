/**
 * An entry can be moved to a baby that is deleted before the move reaches the server. The server then
 * refuses the move for good, and the phone holds the entry under a baby that it no longer shows.
 */
import { HomeActions } from '#/state/home'
import { getBabiesList } from '#/storage/babies'
import { saveLocal } from '#/storage/writes'

import { type Pass } from './outboxSteps'

const mostTogether = 100

/**
 * Gives each refused entry of a deleted baby back to the baby that the server has it under, if there is
 * one. It keeps its other changes, which the next pass sends. `isChanged` tells the entries that have
 * changed since they were read for sending.
 */
export async function undoMovesToDeletedBabies(
  { refusals, request }: Pass,
  isChanged: (id: string) => boolean,
) {
  if (refusals.length === 0) return
  const babies = new Set((await getBabiesList()).map(({ babyId }) => babyId))
  const ids = refusals
    .filter(({ entry }) => !entry.isMother && !babies.has(entry.babyId))
    .map(({ entry }) => entry.id)
  for (let start = 0; start < ids.length; start += mostTogether) {
    const asked = ids.slice(start, start + mostTogether)
    const outcome = await request(HomeActions.getListTrackingByIds(asked))
    if (outcome.kind !== 'success') return
    const moves = outcome.answer.items
      .filter(({ id, babyId }) => asked.includes(id) && !isChanged(id) && babies.has(babyId))
      .map(({ id, babyId }) => ({ id, babyId }))
    await saveLocal('Tracking', moves)
  }
}
