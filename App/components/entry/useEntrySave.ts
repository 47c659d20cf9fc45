import { useState } from 'react'
import { useNavigation } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { useScreenSignal } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { useOneAtATime } from '#/components/useOneAtATime'
import { t } from '#/i18n'
import {
  type EntryValues,
  type OpenedEntry,
  saveEntry,
  type SaveOptions,
} from '#/services/entries/saveEntry'
import { uuidV4 } from '#/shell/values'
import { type RootState } from '#/state/rootState'

import { returnToTab } from './returnToTab'

interface Options {
  /** The entry that is changed; without it, a new one is made. */
  edited?: OpenedEntry
  trackingMode?: SaveOptions['trackingMode']
  /** Where a saved entry leads, if not back to the tab or to the screen before the edit. */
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
 * How every screen saves its entry, with a network or without:
 *
 *     const { save, isSaving, problem, dismissProblem } = useEntrySave()
 *     void save({ trackingType, trackAt: time, remark: note, picture, batchType })
 *
 * Once the phone has the entry, a short notice says so and the screen closes. Otherwise `problem` says
 * what is wrong, and the user can save again.
 */
export function useEntrySave(options: Options = {}) {
  const { edited, trackingMode = 'manual', leave, notice = 'always' } = options
  const store = useStore<RootState>()
  const navigation = useNavigation()
  const screen = useScreenSignal()
  /** However often it is sent, it stays the same entry. */
  const [ownId] = useState(() => edited?.id ?? uuidV4())
  const { run, isBusy: isSaving } = useOneAtATime()
  const [problem, setProblem] = useState<string>()

  async function saveAndClose(
    values: EntryValues,
    { id = ownId, onStored }: Keeper = {},
  ): Promise<void> {
    const announce = () =>
      ToastMessage(
        t(edited ? 'tracking.tracking_toaster_update_text' : 'tracking.tracking_toaster_text'),
      )
    const onAccepted = notice === 'ifAccepted' ? announce : undefined
    const reason = await saveEntry(store, values, {
      id,
      edited,
      trackingMode,
      screen,
      onAccepted,
    }).catch((error: unknown) => {
      console.warn('An entry could not be saved', error)
      return t('generic.error_message')
    })
    if (reason) {
      setProblem(reason)
    } else {
      onStored?.()
      if (notice === 'always') announce()
      // The user may have gone elsewhere in the meantime.
      const close = leave ?? (edited ? navigation.goBack : returnToTab)
      if (navigation.isFocused()) await close()
    }
  }

  const save = (values: EntryValues, keeper?: Keeper) => run(() => saveAndClose(values, keeper))

  return { save, isSaving, problem, dismissProblem: () => setProblem(undefined) }
}
