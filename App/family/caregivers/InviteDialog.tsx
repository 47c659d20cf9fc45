/*
 * Shows an invitation code and offers to share it. The share button builds the message, waits for
 * `shareMessage` and then calls `onShared`; the other button calls `onClose`.
 */
import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { Constants } from '#/shell/constants'
import { shareMessage } from '#/shell/sharing'

/**
 * The code goes in through a function, because `replace` would read a `$` pattern in a plain
 * string as an instruction.
 */
async function share(code: string): Promise<void> {
  // A translation may name the code first.
  const invitation = t('caregivers.share_message')
    .replace('{0}', 'Baby')
    .replace('{1}', () => code)
  const message = `${invitation} \n\n ${Constants.CAREGIVER_INVITE_LINK}`
  await shareMessage(t('share_app.title'), message)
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
