import { useState } from 'react'

import { useScreenSignal } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { useOneAtATime } from '#/components/useOneAtATime'
import { t } from '#/i18n'
import { shareSheet } from '#/platform/share'

/** Makes files ready and hands them to the system's share sheet. A failure is shown to the user. */
export function useSharing() {
  const screen = useScreenSignal()
  const { run, isBusy } = useOneAtATime()
  const [isSheetOpen, setSheetOpen] = useState(false)

  async function openSheet(title: string, paths: string[]) {
    if (screen.aborted) return false
    setSheetOpen(true)
    await shareSheet.files({ title, paths })
    return true
  }

  /** `prepare` resolves to the paths. The result says whether the sheet has been open, even if cancelled. */
  const share = (title: string, prepare: () => Promise<string[]>) =>
    run(() => {
      setSheetOpen(false)
      return prepare()
        .then((paths) => openSheet(title, paths))
        .catch((error: unknown) => {
          console.warn('Nothing could be shared', error)
          ToastMessage(t('generic.error_message'))
          return false
        })
    })

  return { share, isPreparing: isBusy && !isSheetOpen }
}
