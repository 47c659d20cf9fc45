import { useState } from 'react'

import { useScreenSignal } from '#/components/entry'
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { shareSheet } from '#/platform/share'

/** Makes files ready and hands them to the system's share sheet. A failure is shown to the user. */
export function useSharing() {
  const screen = useScreenSignal()
  const [step, setStep] = useState<'preparing' | 'sheet'>()

  /** `prepare` resolves to the paths. The result says whether the sheet has been open, even if cancelled. */
  async function share(title: string, prepare: () => Promise<string[]>): Promise<boolean> {
    if (step) return false
    setStep('preparing')
    const openSheet = async (paths: string[]) => {
      if (screen.aborted) return false
      setStep('sheet')
      await shareSheet.files({ title, paths })
      return true
    }
    const wasOpen = await prepare()
      .then(openSheet)
      .catch((error: unknown) => {
        console.warn('Nothing could be shared', error)
        ToastMessage(t('generic.error_message'))
        return false
      })
    setStep(undefined)
    return wasOpen
  }

  return { share, isPreparing: step === 'preparing' }
}
