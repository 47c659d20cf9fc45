/*
 * Asks a yes-or-no question and keeps no state of its own: the caller decides through `visible`
 * when it shows, and gets the answer through one of two callbacks.
 */
import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'

interface Props {
  visible: boolean
  onYes: () => void
  onNo: () => void
}

/** Asks before a session is dropped without an entry. */
export function ClearSessionDialog({ visible, onYes, onNo }: Props) {
  return (
    <Dialog
      visible={visible}
      title={t('tracking.title')}
      message={t('tracking.tracking_clear_message')}
      positive={t('generic.yes')}
      negative={t('generic.no')}
      positiveOnPress={onYes}
      negativeOnPress={onNo}
    />
  )
}
