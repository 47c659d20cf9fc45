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
import { milk } from '#/services/sync/couriers'
import { saveAndSend, type Sending } from '#/services/sync/saveAndSend'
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
import { removeForGood } from '#/storage/writes'

type AppStore = Store<RootState>

/** A container that the server refuses is not kept. */
export async function addMilk(
  store: AppStore,
  container: MilkInventoryUpload,
  screen: AbortSignal,
): Promise<Sending> {
  const userId = await getStoredUserName()
  const row = { ...container, userId, isDeleted: false }
  return saveAndSend(store, {
    id: container.id,
    courier: milk,
    write: () => orThrow(saveVirtualFreezerDatabase(row)),
    screen,
  })
}

/** "gone" stands for a container that was used or deleted on another phone while the screen showed it. */
async function changeMilk(
  store: AppStore,
  id: string,
  change: Parameters<typeof changeContainer>[1],
  screen: AbortSignal,
): Promise<Sending> {
  const write = () => orThrow(changeContainer(id, change))
  const sending = await saveAndSend(store, { id, courier: milk, write, screen })
  return sending.kind === 'accepted' && !(await getContainerInStock(id))
    ? { kind: 'gone' }
    : sending
}

/** Judges the container as the phone has it now, which may differ from what the screen showed. */
export async function moveMilk(
  store: AppStore,
  { id, to }: { id: string; to: number },
  screen: AbortSignal,
): Promise<Sending | { kind: 'expired' | 'thawed' }> {
  const container = await getContainerInStock(id)
  if (!container) return { kind: 'gone' }
  if (!isUsable(container, now())) return { kind: 'expired' }
  // Somebody else has moved it; a second move would give it a longer life.
  if (container.location === to) return { kind: 'accepted' }
  if (isThawed(container)) return { kind: 'thawed' }
  const sending = await changeMilk(store, id, afterMove(container, now()), screen)
  // The server has told that somebody had frozen and thawed it before.
  const moved = await getContainerInStock(id)
  return moved && moved.location !== to && sending.kind === 'accepted'
    ? { kind: 'thawed' }
    : sending
}

export async function correctMilk(
  store: AppStore,
  { id, amount, unit }: Volume & { id: string },
  screen: AbortSignal,
): Promise<Sending> {
  if (!(await getContainerInStock(id))) return { kind: 'gone' }
  return changeMilk(store, id, { amount, unit }, screen)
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
