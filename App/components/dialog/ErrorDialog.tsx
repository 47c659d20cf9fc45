import { t } from '#/i18n'

import { Dialog } from './Dialog'

interface Props {
  /** Without one it says that something went wrong. */
  message?: string
  onClose: () => void
  /** For a screen whose save on leaving failed: a second button leaves all the same. */
  onLeave?: () => void
}

/** Says why something did not work. */
export function ErrorDialog({ message = t('generic.error_message'), onClose, onLeave }: Props) {
  return (
    <Dialog
      title={t('generic.alert_title')}
      message={message}
      positive={t('generic.ok')}
      positiveOnPress={onClose}
      negative={onLeave && t('generic.leave_unsaved')}
      negativeOnPress={onLeave}
    />
  )
}
