import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'

interface Props {
  /** Without one there is no dialog. */
  problem: string | undefined
  onClose: () => void
}

/** Says why something was not saved or deleted. */
export function ProblemDialog({ problem, onClose }: Props) {
  return (
    <Dialog
      visible={problem !== undefined}
      title={t('generic.alert_title')}
      message={problem}
      positive={t('generic.ok')}
      positiveOnPress={onClose}
    />
  )
}
