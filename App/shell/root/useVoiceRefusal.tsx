import { useState } from 'react'

import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'

interface Refusal {
  title: string
  message?: string
}

/** Says why a spoken command can't be carried out. */
export function useVoiceRefusal() {
  const [refusal, setRefusal] = useState<Refusal>()
  return {
    /** Without a title there is nothing to say. */
    siriValidationPopUp(title: string | undefined, message?: string) {
      if (title) setRefusal({ title, message })
    },
    voiceRefusalDialog: refusal && (
      <VoiceRefusalDialog {...refusal} onClose={() => setRefusal(undefined)} />
    ),
  }
}

function VoiceRefusalDialog({ onClose, ...refusal }: Refusal & { onClose: () => void }) {
  return <Dialog {...refusal} positive={t('voice_command.ok')} positiveOnPress={onClose} />
}
