import { t } from '#/i18n'

import { Dialog } from './Dialog'
import { type DialogProps } from './types'

interface Props extends Pick<DialogProps, 'comesByItself'> {
  /** Without one it says that something went wrong. */
  message?: string
  onClose: () => void
  /** For a screen whose save on leaving failed: a second button leaves all the same. */
  onLeave?: () => void
}

/** Says why something did not work. */
export function ErrorDialog(props: Props) {
  const { message = t('generic.error_message'), onClose, onLeave, comesByItself } = props
  return (
    <Dialog
      comesByItself={comesByItself}
      title={t('generic.alert_title')}
      message={message}
      positive={t('generic.ok')}
      positiveOnPress={onClose}
      negative={onLeave && t('generic.leave_unsaved')}
      negativeOnPress={onLeave}
    />
  )
}
