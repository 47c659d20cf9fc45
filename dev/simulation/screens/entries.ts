import { deleteEntries, deleteEntry } from '#/services/entries/deleteEntry'
import { saveEntry as save } from '#/services/entries/saveEntry'
import { keepPicture } from '#/services/sync/pictures'
import { HomeActions } from '#/state/home'
import { type TrackingUpload } from '#/state/serverRecords'
import { type Tracking } from '#/storage/records'
import { createAcceptedItem, createTrackedItem } from '#/storage/trackings'

import { isOnline, owner, store, succeeds } from './shared'

export async function saveEntry(entry: TrackingUpload, edited?: Tracking, photo?: string) {
  const { id, picture = '', ...values } = entry
  const isKept = photo ? keepPicture('entry', picture, { uri: photo }) : undefined
  const problem = await save(
    store(),
    { ...values, picture: { id: picture, isKept } },
    { id, edited, trackingMode: 'manual', screen: new AbortController().signal },
  )
  return problem === undefined
}

export async function saveContraction(entry: TrackingUpload) {
  const row = { ...entry, ...owner() }
  if (!isOnline()) return !(await createTrackedItem(row))
  const { isMother, ...upload } = entry
  const isAccepted = await succeeds(HomeActions.motherTrackingApi({ trackings: [upload] }))
  return isAccepted && !(await createAcceptedItem(row))
}

export const swipeAway = (entry: Tracking) => deleteEntry(store(), entry)

export const deleteSelected = (entries: Tracking[]) => deleteEntries(store(), entries)
