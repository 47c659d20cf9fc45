/**
 * An entry can be moved to a baby that is deleted before the move reaches the server. The server then
 * refuses the move for good, and the phone holds the entry under a baby that it no longer shows.
 */
import { getBabiesList } from '#/storage/babies'
import { type Tracking } from '#/storage/records'
import { getMaybeKnown } from '#/storage/versions'
import { saveLocal } from '#/storage/writes'

/**
 * Gives the entry back to the baby that the server has it under, if there is one. It keeps its other
 * changes, which the next pass sends. Resolves to whether that was so.
 */
export async function undoMoveToDeletedBaby({ id, babyId }: Tracking): Promise<boolean> {
  const babies = new Set((await getBabiesList()).map((baby) => baby.babyId))
  const [known] = await getMaybeKnown('Tracking', [id])
  const earlierId = String(known?.version.babyId ?? '')
  if (babies.has(babyId) || !babies.has(earlierId)) return false
  await saveLocal('Tracking', [{ id, babyId: earlierId }])
  return true
}
