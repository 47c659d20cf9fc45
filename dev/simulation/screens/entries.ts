import { deleteEntries, deleteEntry, deleteOpenedEntry } from '#/services/entries/deleteEntry'
import { saveContraction as keepContraction } from '#/services/entries/saveContraction'
import { type EntryValues, saveEntry as save } from '#/services/entries/saveEntry'
import { keepPicture } from '#/services/sync/pictures'
import { type TrackingUpload } from '#/state/serverRecords'
import { type Tracking } from '#/storage/records'

import { openScreen, store } from './shared'

type NewEntry = TrackingUpload & Pick<EntryValues, 'container'>

export async function saveEntry(entry: NewEntry, photo?: string) {
  const { id, picture = '', ...values } = entry
  const isKept = photo ? keepPicture('entry', picture, { uri: photo }) : undefined
  const problem = await save(
    store(),
    { ...values, picture: { id: picture, isKept } },
    { id, trackingMode: 'manual', screen: openScreen() },
  )
  return problem === undefined
}

/** An entry screen stays with the baby that was selected when it opened. */
export function openForm() {
  const { babyId } = store().getState().home.selected_baby
  return { save: (entry: NewEntry) => saveEntry({ ...entry, babyId }) }
}

export const saveContraction = (contraction: Parameters<typeof keepContraction>[1]) =>
  keepContraction(store(), contraction, openScreen()).then(
    () => true,
    () => false,
  )

export const swipeAway = (entry: Tracking) => deleteEntry(store(), entry)

export const deleteSelected = (entries: Tracking[]) => deleteEntries(store(), entries)

export const deleteOpened = async (entry: Tracking) => !(await deleteOpenedEntry(store(), entry))
