import { ConfirmDialog } from '#/components/dialog'
import { t } from '#/i18n'

interface Props {
  visible: boolean
  onDelete: () => void
  /** Called for either answer. */
  onClose: () => void
}

/** Asks before a baby or a caregiver is deleted. */
export function DeleteQuestion({ visible, onDelete, onClose }: Props) {
  return (
    <ConfirmDialog
      visible={visible}
      title={t('my_baby.delete_popup_title')}
      positive={t('my_baby.ok')}
      negative={t('my_baby.cancel')}
      onConfirm={onDelete}
      onClose={onClose}
    />
  )
}
