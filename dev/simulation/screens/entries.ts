import { changeEntry, type EntryChanges } from '#/services/entries/changeEntry'
import { deleteEntries, deleteEntry, deleteOpenedEntry } from '#/services/entries/deleteEntry'
import { saveContraction as keepContraction } from '#/services/entries/saveContraction'
import { type EntryPicture, saveEntry as save } from '#/services/entries/saveEntry'
import { keepPicture } from '#/services/sync/pictures'
import { changedValues } from '#/shell/values'
import { type TrackingUpload } from '#/state/serverRecords'
import { type Tracking } from '#/storage/records'

import { openScreen, store } from './shared'

/** All that the person has entered anew. */
function changesOf(entry: TrackingUpload, edited: Tracking, picture: EntryPicture): EntryChanges {
  const { id, picture: pictureId = '', ...values } = entry
  const { inventory, ...changes } = changedValues(values, edited)
  return { ...changes, ...(pictureId !== edited.picture && { picture }) }
}

export async function saveEntry(entry: TrackingUpload, edited?: Tracking, photo?: string) {
  const { id, picture = '', ...values } = entry
  const isKept = photo ? keepPicture('entry', picture, { uri: photo }) : undefined
  const entered = { ...values, picture: { id: picture, isKept } }
  const options = { trackingMode: 'manual', screen: openScreen() } as const
  const problem = await (edited
    ? changeEntry(store(), edited, changesOf(entry, edited, entered.picture), options)
    : save(store(), entered, { id, ...options }))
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
