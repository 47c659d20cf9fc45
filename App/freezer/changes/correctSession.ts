import { type Store } from '@reduxjs/toolkit'

import { type Volume } from '#/services/milk'
import { splitEvenly, storedAmounts } from '#/services/milk/amounts'
import { entries } from '#/services/sync/couriers'
import { isKept, saveAndSend } from '#/services/sync/saveAndSend'
import { type RootState } from '#/state/rootState'
import { readRecords } from '#/storage/reads'
import { saveLocal } from '#/storage/writes'

/**
 * Carries a container's corrected amount into the pumping entry that filled it; all else of the entry
 * stays. Resolves to whether it was changed: the phone may not have it, or the server may refuse.
 */
export async function correctSession(
  store: Store<RootState>,
  { createdFrom: id, amount, unit }: Volume & { createdFrom: string },
  screen: AbortSignal,
): Promise<boolean> {
  const [session] = await readRecords('Tracking', { id, isDeleted: false })
  if (!session?.inventory) return false
  const sending = await saveAndSend(store, {
    id,
    courier: entries,
    write: () => saveLocal('Tracking', [{ id, ...storedAmounts(splitEvenly(amount), unit) }]),
    screen,
  })
  return isKept(sending)
}
