/*
 * Starts the deletion of one or several entries and tells the caller which kind is running. Both
 * go through follow, which waits for the result and shows a toast if it is false.
 */
import { useState } from 'react'
import { useStore } from 'react-redux'

import { ToastMessage } from '#/components/toast'
import { deleteEntries, deleteEntry } from '#/services/entries/deleteEntry'
import { failureText } from '#/shell/failures'
import { type RootState } from '#/state/rootState'
import { type Tracking } from '#/storage/records'

/** The deletions of the list. The rows go by themselves, as they leave the database. */
export function useDeletion() {
  const store = useStore<RootState>()
  const [running, setRunning] = useState<'one' | 'several'>()

  async function follow(kind: 'one' | 'several', deletion: Promise<boolean>) {
    setRunning(kind)
    const isDone = await deletion
    setRunning(undefined)
    // The state is read from the store after the deletion, as a value selected at render time
    // would predate the failure.
    if (!isDone) ToastMessage(failureText(store.getState()))
  }

  return {
    running,
    deleteOne: (entry: Tracking) => void follow('one', deleteEntry(store, entry)),
    deleteSeveral: (entries: readonly Tracking[]) =>
      void follow('several', deleteEntries(store, entries)),
  }
}
