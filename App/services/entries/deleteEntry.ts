/** Deleting care entries and contractions. Each function resolves to whether all of it was done. */
import { type Dispatch, type Store } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { type RootState } from '#/state/rootState'
import { discardContainer } from '#/storage/freezer'
import { deleteTrackingItem, updateTrackingItem } from '#/storage/trackings'

import { sendRequest } from '../requests'

interface Entry {
  readonly id: string
  readonly babyId?: string
  readonly isMother?: boolean
  readonly inventory?: { readonly id: string } | null
}

async function deleteOnServer(dispatch: Dispatch, { id, babyId = '', isMother }: Entry) {
  const { kind } = await (isMother
    ? sendRequest(dispatch, HomeActions.deleteMotherTrackingApi(id))
    : sendRequest(dispatch, HomeActions.deleteTrackingApi(id, babyId)))
  return kind === 'success' && !(await deleteTrackingItem(id))
}

/**
 * Online the entry goes once the server has deleted it; offline it goes at once, and the outbox tells
 * the server. Only then does its container of milk follow, always through the outbox.
 */
export async function deleteEntry(store: Store<RootState>, entry: Entry): Promise<boolean> {
  const isDeleted = store.getState().app.isInternetAvailable
    ? await deleteOnServer(store.dispatch, entry)
    : !(await updateTrackingItem({ id: entry.id, isDeleted: true }))
  return isDeleted && !(entry.inventory && (await discardContainer(entry.inventory.id)))
}

/**
 * Deletes entries of one baby, or contractions, one after the other, with the share that is done in
 * the store's `progress`. It needs the network and leaves containers alone. Each entry that the server
 * deletes leaves the phone, whatever becomes of the others.
 */
export async function deleteEntries(
  { dispatch, getState }: Store<RootState>,
  entries: readonly Entry[],
): Promise<boolean> {
  if (!getState().app.isInternetAvailable) return false
  dispatch(HomeActions.deleteMultipleTrackingProgress(0))
  const isDone = await (entries[0]?.isMother
    ? deleteContractions(dispatch, entries)
    : deleteBabyEntries(dispatch, entries))
  dispatch(HomeActions.deleteMultipleTrackingProgress(0))
  return isDone
}

async function deleteBabyEntries(dispatch: Dispatch, entries: readonly Entry[]) {
  const ids = entries.map(({ id }) => id)
  const request = HomeActions.deleteMultipleTrackingApi(ids, entries[0]?.babyId ?? '')
  return (await sendRequest(dispatch, request)).kind === 'success'
}

async function deleteContractions(dispatch: Dispatch, entries: readonly Entry[]) {
  const results: boolean[] = []
  for (const entry of entries) {
    results.push(await deleteOnServer(dispatch, entry))
    const share = Math.round((results.length * 100) / entries.length)
    dispatch(HomeActions.deleteMultipleTrackingProgress(share))
  }
  return results.every(Boolean)
}
