import { type Store } from '@reduxjs/toolkit'

import { type Volume } from '#/services/milk'
import { withPatience } from '#/services/entries/patience'
import { splitEvenly, storedAmounts } from '#/services/milk/amounts'
import { sendInBackground } from '#/services/requests'
import { entries } from '#/services/sync/couriers'
import { isKept, saveAndSend } from '#/services/sync/saveAndSend'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

/** A new phone has milk on its list before it has the older entries, so it asks for the one it lacks. */
async function findSession({ dispatch }: Store<RootState>, id: string, screen: AbortSignal) {
  const read = async () => (await readRecords('Tracking', { id, isDeleted: false }))[0]
  const session = await read()
  if (session || !id) return session
  await withPatience(sendInBackground(dispatch, HomeActions.getListTrackingByIds([id])), screen)
  return read()
}

/**
 * Carries a container's corrected amount into the pumping entry that filled it; all else of the entry
 * stays. Resolves to whether it was changed: the entry may be gone, or the server may refuse.
 */
export async function correctSession(
  store: Store<RootState>,
  { createdFrom: id, amount, unit }: Volume & { createdFrom: string },
  screen: AbortSignal,
): Promise<boolean> {
  const session = await findSession(store, id, screen)
  if (!session?.inventory) return false
  const sending = await saveAndSend(store, {
    id,
    courier: entries,
    write: () => saveLocal('Tracking', [{ id, ...storedAmounts(splitEvenly(amount), unit) }]),
    screen,
  })
  return isKept(sending)
}
