import { type Store } from '@reduxjs/toolkit'

import { withPatience } from '#/services/entries/patience'
import { sendInBackground } from '#/services/requests'
import { toMilkUpload } from '#/services/sync/uploads'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { getContainerInStock } from '#/storage/freezer'
import { takeMixUp } from '#/storage/underway'
import { markSent } from '#/storage/writes'

/** What the server made of a container. Unless it is "accepted", the outbox sends it again. */
export type Sending =
  | { kind: 'accepted' | 'offline' | 'unanswered' }
  /** `message` is the server's text for the user, if it gave one. */
  | { kind: 'refused'; message?: string }

/** Sends a container that was just written, for a screen that waits to hear what becomes of it. */
export async function sendContainer(
  store: Store<RootState>,
  id: string,
  screen: AbortSignal,
): Promise<Sending> {
  if (!store.getState().app.isInternetAvailable) return { kind: 'offline' }
  const container = await getContainerInStock(id)
  if (!container) return { kind: 'refused' }
  const upload = HomeActions.createBottleApi({ milkInventories: [toMilkUpload(container)] })
  const outcome = await withPatience(sendInBackground(store.dispatch, upload), screen)
  if (outcome?.kind === 'refused') return outcome
  const isNamed = outcome?.kind === 'success' && outcome.answer?.successIds?.includes(id)
  if (!isNamed) return { kind: 'unanswered' }
  if (!takeMixUp(id)) await markSent('VirtualFreezerSchema', [container])
  return { kind: 'accepted' }
}
