/*
 * Fills a dialog with a greeting and one button that calls `onClose`; the caller decides when it
 * shows and has to hide it again.
 */
import { Dialog, type DialogProps } from '#/components/dialog'
import { t } from '#/i18n'

interface Props extends Pick<DialogProps, 'visible' | 'comesByItself'> {
  onClose: () => void
}

/** Greets the first container that the user has stored. */
export function CongratulationDialog({ onClose, ...dialog }: Props) {
  return (
    <Dialog
      {...dialog}
      title={t('virtual_freezer.notification_title1')}
      message={t('virtual_freezer.notification_description1')}
      positive={t('login.ok')}
      positiveOnPress={onClose}
    />
  )
}
