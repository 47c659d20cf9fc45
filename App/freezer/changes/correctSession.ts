import { type Store } from '@reduxjs/toolkit'

import { withPatience } from '#/services/entries/patience'
import { type Volume } from '#/services/milk'
import { splitEvenly, storedAmounts } from '#/services/milk/amounts'
import { sendRequest } from '#/services/requests'
import { toEntryUpload } from '#/services/sync/uploads'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { readRecords } from '#/storage/reads'
import { saveAccepted, saveLocal } from '#/storage/writes'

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
  const amounts = storedAmounts(splitEvenly(amount), unit)
  const { statusFlags } = session
  const entry = {
    ...toEntryUpload({ ...session, ...amounts }),
    ...(statusFlags && { statusFlags }),
  }
  const upload = sendRequest(store.dispatch, HomeActions.trackingApi({ trackings: [entry] }))
  const outcome = await withPatience(upload, screen)
  if (outcome?.kind === 'refused') return false
  const save = outcome?.kind === 'success' ? saveAccepted : saveLocal
  const { inventory, ...stored } = session
  await save('Tracking', [{ ...stored, ...amounts }])
  return true
}
