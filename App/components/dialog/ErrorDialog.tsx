import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'

interface Props {
  /** Without one it says that something went wrong. */
  message?: string
  onClose: () => void
}

export function ErrorDialog({ message = t('generic.error_message'), onClose }: Props) {
  return (
    <Dialog
      title={t('generic.alert_title')}
      message={message}
      positive={t('login.ok')}
      positiveOnPress={onClose}
    />
  )
}
