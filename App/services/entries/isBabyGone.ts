import { reloadBabies } from '#/services/babies/saveBaby'
import { type RootStore } from '#/state/rootState'
import { getBabiesList } from '#/storage/babies'

import { withPatience } from './patience'

/**
 * Whether the baby of an entry that could not be saved is no longer among the user's. Another phone may
 * have deleted it, so the server is asked. `screen` is aborted when nobody waits for the answer any more.
 */
export async function isBabyGone(
  store: RootStore,
  babyId: string,
  screen: AbortSignal,
): Promise<boolean> {
  const isMissing = async () => !(await getBabiesList()).some((baby) => baby.babyId === babyId)
  if (await isMissing()) return true
  if (!store.getState().app.isInternetAvailable) return false
  await withPatience(reloadBabies(store), screen)
  return isMissing()
}
