/*
 * Asks whether an entry is to be deleted: the texts are fixed here, while both callbacks go
 * straight on to `ConfirmDialog`.
 */
import { ConfirmDialog } from '#/components/dialog'
import { t } from '#/i18n'

interface Props {
  onConfirm: () => void
  /** Called for either answer. */
  onClose: () => void
}

export function DeleteEntryQuestion(props: Props) {
  return (
    <ConfirmDialog
      {...props}
      title={t('tracking.title')}
      message={t('tracking.delete_tracking_message')}
      positive={t('generic.yes')}
      negative={t('generic.no')}
    />
  )
}
