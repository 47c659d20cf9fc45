/** Deleting care entries and contractions. Unless said otherwise, each function resolves to whether all of it was done. */
import { type Dispatch, type Store } from '@reduxjs/toolkit'

import { failureText } from '#/shell/failures'
import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { getEntriesById } from '#/storage/entries'
import { orElse } from '#/storage/failure'
import { discardContainer } from '#/storage/freezer'
import { createTrackedItem, deleteTrackingItem } from '#/storage/trackings'
import { isBeingUploaded } from '#/storage/underway'

import { sendRequest } from '../requests'

interface Entry {
  readonly id: string
  readonly babyId?: string
  readonly isMother?: boolean
  readonly inventory?: { readonly id: string } | null
}

async function deleteOnServer(dispatch: Dispatch, { id, babyId = '', isMother }: Entry) {
  const outcome = await (isMother
    ? sendRequest(dispatch, HomeActions.deleteMotherTrackingApi(id))
    : sendRequest(dispatch, HomeActions.deleteTrackingApi(id, babyId)))
  return {
    isDeleted: outcome.kind === 'success' && !(await deleteTrackingItem(id)),
    isOutOfReach: outcome.kind === 'unanswered' && !outcome.isServerFault,
  }
}

async function deleteThroughOutbox({ id }: Entry) {
  return !(await createTrackedItem({ id, isDeleted: true }))
}

/**
 * The upload of these entries could reach the server after a deletion sent now, and bring them back.
 * The outbox sends a deletion only once the upload has ended.
 */
async function idsAwaitingUpload(entries: readonly Entry[]): Promise<Set<string>> {
  const stored = await orElse([], () => getEntriesById(entries.map(({ id }) => id)))
  const waiting = stored.filter(({ id, isSync }) => !isSync || isBeingUploaded(id))
  return new Set(waiting.map(({ id }) => id))
}

/**
 * Online the entry goes once the server has deleted it; offline or unsent it goes at once, and the
 * outbox tells the server. Only then does its container of milk follow, always through the outbox.
 */
export async function deleteEntry(store: Store<RootState>, entry: Entry): Promise<boolean> {
  const asksServer =
    store.getState().app.isInternetAvailable && !(await idsAwaitingUpload([entry])).has(entry.id)
  const isDeleted = asksServer
    ? (await deleteOnServer(store.dispatch, entry)).isDeleted
    : await deleteThroughOutbox(entry)
  return isDeleted && !(entry.inventory && (await discardContainer(entry.inventory.id)))
}

/** Deletes only with a network. Resolves to what the user has to know when the entry stays. */
export async function deleteWhileOnline(store: Store<RootState>, entry: Entry) {
  const isDeleted = store.getState().app.isInternetAvailable && (await deleteEntry(store, entry))
  return isDeleted ? undefined : failureText(store.getState())
}

/** As an edit screen deletes: `deleteWhileOnline`, with the container that the entry has by now. */
export async function deleteOpenedEntry(store: Store<RootState>, opened: Entry) {
  const [entry = opened] = await orElse([], () => getEntriesById([opened.id]))
  return deleteWhileOnline(store, entry)
}

/**
 * Deletes entries of one baby, or contractions, one after the other, with the share that is done in
 * the store's `progress`. It needs the network and leaves containers alone. Each entry that the server
 * deletes leaves the phone, whatever becomes of the others. It ends when the server is out of reach.
 */
export async function deleteEntries(
  { dispatch, getState }: Store<RootState>,
  entries: readonly Entry[],
): Promise<boolean> {
  if (!getState().app.isInternetAvailable) return false
  dispatch(HomeActions.deleteMultipleTrackingProgress(0))
  const waiting = await idsAwaitingUpload(entries)
  const marked = await Promise.all(
    entries.filter(({ id }) => waiting.has(id)).map(deleteThroughOutbox),
  )
  const sent = entries.filter(({ id }) => !waiting.has(id))
  const isDone = await (entries[0]?.isMother
    ? deleteContractions(dispatch, sent)
    : deleteBabyEntries(dispatch, sent))
  dispatch(HomeActions.deleteMultipleTrackingProgress(0))
  return isDone && marked.every(Boolean)
}

async function deleteBabyEntries(dispatch: Dispatch, entries: readonly Entry[]) {
  const ids = entries.map(({ id }) => id)
  const request = HomeActions.deleteMultipleTrackingApi(ids, entries[0]?.babyId ?? '')
  return (await sendRequest(dispatch, request)).kind === 'success'
}

async function deleteContractions(dispatch: Dispatch, entries: readonly Entry[]) {
  const results: boolean[] = []
  for (const entry of entries) {
    const { isDeleted, isOutOfReach } = await deleteOnServer(dispatch, entry)
    if (isOutOfReach) return false
    results.push(isDeleted)
    const share = Math.round((results.length * 100) / entries.length)
    dispatch(HomeActions.deleteMultipleTrackingProgress(share))
  }
  return results.every(Boolean)
}
