import { deleteEntries, deleteEntry, deleteOpenedEntry } from '#/services/entries/deleteEntry'
import { saveContraction as keepContraction } from '#/services/entries/saveContraction'
import { saveEntry as save } from '#/services/entries/saveEntry'
import { keepPicture } from '#/services/sync/pictures'
import { type TrackingUpload } from '#/state/serverRecords'
import { type Tracking } from '#/storage/records'

import { openScreen, store } from './shared'

export async function saveEntry(entry: TrackingUpload, edited?: Tracking, photo?: string) {
  const { id, picture = '', ...values } = entry
  const isKept = photo ? keepPicture('entry', picture, { uri: photo }) : undefined
  const problem = await save(
    store(),
    { ...values, picture: { id: picture, isKept } },
    { id, edited, trackingMode: 'manual', screen: openScreen() },
  )
  return problem === undefined
}

export const saveContraction = (contraction: Parameters<typeof keepContraction>[1]) =>
  keepContraction(store(), contraction, openScreen()).then(
    () => true,
    () => false,
  )

export const swipeAway = (entry: Tracking) => deleteEntry(store(), entry)

export const deleteSelected = (entries: Tracking[]) => deleteEntries(store(), entries)

export const deleteOpened = async (entry: Tracking) => !(await deleteOpenedEntry(store(), entry))

export { entryFields } from '#/components/measurement/measurementRules'
export * as editRules from '#/editing/editRules'
export { sleepValues } from '#/services/entries/entryValues'
export * as pumpingRules from '#/editing/pumping/pumpingRules'
