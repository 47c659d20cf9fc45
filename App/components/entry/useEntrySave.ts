import { useState } from 'react'
import { useStore } from 'react-redux'

import { type EntryValues, saveEntry, type SaveOptions } from '#/services/entries/saveEntry'
import { uuidV4 } from '#/shell/values'
import { type RootState } from '#/state/rootState'

import { returnToTab } from './returnToTab'
import { useSaving } from './useSaving'

interface Options {
  trackingMode?: SaveOptions['trackingMode']
  /** Where a saved entry leads, if not back to the tab. */
  leave?: () => unknown
  /** When the short notice shows: for every saved entry, or only for one that the server has. */
  notice?: 'always' | 'ifAccepted' | 'never'
}

/** For an entry that outlives its screen, as that of a stopwatch does. */
interface Keeper {
  id?: string
  /** Called once the phone has the entry, also when the screen has closed by then. */
  onStored?: () => void
}

/**
 * How every screen saves a new entry, with a network or without:
 *
 *     const { save, isSaving, problem, dismissProblem } = useEntrySave()
 *     void save({ trackingType, trackAt: time, remark: note, picture, batchType })
 */
export function useEntrySave(options: Options = {}) {
  const { trackingMode = 'manual', leave = returnToTab, notice } = options
  const store = useStore<RootState>()
  /** However often it is sent, it stays the same entry. */
  const [ownId] = useState(() => uuidV4())
  const saving = useSaving({ saved: 'tracking.tracking_toaster_text', leave, notice })

  const save = (values: EntryValues, { id = ownId, onStored }: Keeper = {}) =>
    saving.run((screen) => saveEntry(store, values, { id, trackingMode, ...screen }), onStored)

  return { ...saving, save }
}
