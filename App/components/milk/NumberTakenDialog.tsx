import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'

/** Says that another container of that type has the number already. */
export function NumberTakenDialog({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  return (
    <Dialog
      visible={visible}
      title={t('freezer_popup.title')}
      positive={t('freezer_popup.ok')}
      positiveOnPress={onClose}
    />
  )
}
