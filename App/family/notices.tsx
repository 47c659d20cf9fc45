/** The messages that the family's screens have in common. */
import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { type RootState } from '#/state/rootState'

/** What the user is told when something that needs the server didn't happen. */
export const failureText = ({ app }: RootState) =>
  t(app.isInternetAvailable ? 'generic.error_message' : 'generic.no_internet')

export function showFailureAlert(onOk?: () => void): void {
  systemAlert.show({
    title: t('generic.alert_title'),
    message: t('generic.error_message'),
    buttons: [{ text: t('freezer_popup.ok'), onPress: onOk }],
  })
}

interface DeleteProps {
  visible: boolean
  onDelete: () => void
  /** Called for either answer. */
  onClose: () => void
}

export function DeleteQuestion({ visible, onDelete, onClose }: DeleteProps) {
  return (
    <Dialog
      visible={visible}
      title={t('my_baby.delete_popup_title')}
      positive={t('my_baby.ok')}
      positiveOnPress={() => {
        onClose()
        onDelete()
      }}
      negative={t('my_baby.cancel')}
      negativeOnPress={onClose}
    />
  )
}
