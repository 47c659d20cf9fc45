import { useState } from 'react'
import { useNavigation } from '@react-navigation/native'

import { useScreenSignal } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { useOneAtATime } from '#/components/useOneAtATime'
import { t } from '#/i18n'
import { type SaveOptions } from '#/services/entries/saveEntry'

interface Options {
  /** What the short notice says. */
  saved: 'tracking.tracking_toaster_text' | 'tracking.tracking_toaster_update_text'
  /** When it shows: for every saved entry, or only for one that the server has. */
  notice?: 'always' | 'ifAccepted' | 'never'
  /** Where a saved entry leads. */
  leave: () => unknown
}

/** The entry was not saved, and the user knows why. */
export const notSaved = Symbol('not saved')

/** What the user has to know when the entry was not saved. */
export type Problem = string | typeof notSaved | undefined

type Save = (options: Pick<SaveOptions, 'screen' | 'onAccepted'>) => Promise<Problem>

/**
 * What saving a new entry and a changed one have in common: once the phone has it, a short notice says so
 * and the screen closes. Otherwise `problem` says what is wrong, and the user can save again.
 */
export function useSaving({ saved, notice = 'always', leave }: Options) {
  const navigation = useNavigation()
  const screen = useScreenSignal()
  const { run, isBusy: isSaving } = useOneAtATime()
  const [problem, setProblem] = useState<string>()

  async function saveAndClose(save: Save, onStored?: () => void): Promise<void> {
    const announce = () => ToastMessage(t(saved))
    const onAccepted = notice === 'ifAccepted' ? announce : undefined
    const reason = await save({ screen, onAccepted }).catch((error: unknown) => {
      console.warn('An entry could not be saved', error)
      return t('generic.error_message')
    })
    if (reason === notSaved) return
    if (reason) return setProblem(reason)
    onStored?.()
    if (notice === 'always') announce()
    // The user may have gone elsewhere in the meantime.
    if (navigation.isFocused()) await leave()
  }

  return {
    run: (save: Save, onStored?: () => void) => run(() => saveAndClose(save, onStored)),
    isSaving,
    problem,
    dismissProblem: () => setProblem(undefined),
  }
}
