import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { shareSheet } from '#/platform/share'
import { Constants } from '#/shell/constants'

async function share(code: string): Promise<void> {
  // A translation may name the code first.
  const invitation = t('caregivers.share_message')
    .replace('{0}', 'Baby')
    .replace('{1}', () => code)
  const message = `${invitation} \n\n ${Constants.CAREGIVER_INVITE_LINK}`
  try {
    await shareSheet.text({ title: t('share_app.title'), message })
  } catch (error) {
    systemAlert.show({ message: error instanceof Error ? error.message : String(error) })
  }
}

interface Props {
  code: string
  onClose: () => void
  /** The share sheet has closed, however that went. */
  onShared: () => void
}

export function InviteDialog({ code, onClose, onShared }: Props) {
  return (
    <Dialog
      buttonStyle
      title={t('caregivers.invite_code')}
      invite_code={code}
      message={`${t('caregivers.invite_message_1')}\n${t('caregivers.invite_message_2')}`}
      negative={t('generic.close').toUpperCase()}
      negativeOnPress={onClose}
      positive={t('caregivers.share')}
      positiveOnPress={() => void share(code).then(onShared)}
    />
  )
}
