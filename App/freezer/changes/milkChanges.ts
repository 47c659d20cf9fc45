/**
 * What the screens do to stored milk. A change is written on the phone before it is sent, so that the
 * end of the app can't lose it. Each function rejects when the phone can't write.
 */
import { type Store } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { bottleValues } from '#/services/entries/entryValues'
import { type EntryValues } from '#/services/entries/saveEntry'
import { afterMove, afterUse, isThawed, isUsable, type Volume } from '#/services/milk'
import { sendRequest } from '#/services/requests'
import { storedMilkFeed } from '#/shell/entryCodes'
import { getStoredUserName } from '#/shell/storedValues'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { type MilkInventoryUpload } from '#/state/serverRecords'
import { orThrow } from '#/storage/failure'
import {
  changeContainer,
  discardContainer,
  getContainerInStock,
  saveVirtualFreezerDatabase,
} from '#/storage/freezer'
import { deleteRecords, removeForGood } from '#/storage/writes'

import { sendContainer, type Sending } from './sendContainer'

type AppStore = Store<RootState>

/** The container was used or deleted on another phone while the screen showed it. */
type Gone = { kind: 'gone' }

/** A container that the server refuses is not kept. */
export async function addMilk(
  store: AppStore,
  container: MilkInventoryUpload,
  screen: AbortSignal,
): Promise<Sending> {
  const userId = await getStoredUserName()
  await orThrow(saveVirtualFreezerDatabase({ ...container, userId, isDeleted: false }))
  const sending = await sendContainer(store, container.id, screen)
  if (sending.kind === 'refused') {
    await deleteRecords('VirtualFreezerSchema', { id: container.id, isSync: false })
  }
  return sending
}

/** Judges the container as the phone has it now, which may differ from what the screen showed. */
export async function moveMilk(
  store: AppStore,
  { id, to }: { id: string; to: number },
  screen: AbortSignal,
): Promise<Sending | Gone | { kind: 'expired' | 'thawed' }> {
  const container = await getContainerInStock(id)
  if (!container) return { kind: 'gone' }
  if (!isUsable(container, now())) return { kind: 'expired' }
  // Somebody else has moved it; a second move would give it a longer life.
  if (container.location === to) return { kind: 'accepted' }
  if (isThawed(container)) return { kind: 'thawed' }
  await orThrow(changeContainer(id, afterMove(container, now())))
  return sendContainer(store, id, screen)
}

export async function correctMilk(
  store: AppStore,
  { id, amount, unit }: Volume & { id: string },
  screen: AbortSignal,
): Promise<Sending | Gone> {
  if (!(await getContainerInStock(id))) return { kind: 'gone' }
  await orThrow(changeContainer(id, { amount, unit }))
  return sendContainer(store, id, screen)
}

const deleted = { kind: 'deleted' } as const

/** Online a container goes only once the server has confirmed it. */
export async function deleteMilk(store: AppStore, id: string) {
  const container = await getContainerInStock(id)
  // The outbox sees to it that a deletion doesn't overtake the container's own upload.
  if (!container?.isSync || !store.getState().app.isInternetAvailable) {
    await orThrow(discardContainer(id))
    return deleted
  }
  const deletion = HomeActions.deleteFreezerInventoryApi(`/inventoryId/${id}`)
  const outcome = await sendRequest(store.dispatch, deletion)
  if (outcome.kind !== 'success') return outcome
  await removeForGood('VirtualFreezerSchema', [id])
  return deleted
}

/** What makes an entry a feed from this container. Saving the entry uses the container up. */
export function feedFrom(container: MilkInventoryUpload, taken: Volume) {
  return {
    ...bottleValues(storedMilkFeed, taken.amount, taken.unit),
    savedMilk: true,
    isBadSession: false,
    container: (feed) => afterUse(container, taken, feed),
  } satisfies Partial<EntryValues>
}
