import { t } from '#/i18n'

import { Dialog } from './Dialog'

interface Props {
  /** Without one it says that something went wrong. */
  message?: string
  onClose: () => void
}

/** Says why something did not work. */
export function ErrorDialog({ message = t('generic.error_message'), onClose }: Props) {
  return (
    <Dialog
      title={t('generic.alert_title')}
      message={message}
      positive={t('generic.ok')}
      positiveOnPress={onClose}
    />
  )
}
