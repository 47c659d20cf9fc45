import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'

/** Greets the first container that the user has stored. */
export function CongratulationDialog(props: { visible: boolean; onClose: () => void }) {
  return (
    <Dialog
      visible={props.visible}
      title={t('virtual_freezer.notification_title1')}
      message={t('virtual_freezer.notification_description1')}
      positive={t('login.ok')}
      positiveOnPress={props.onClose}
    />
  )
}
