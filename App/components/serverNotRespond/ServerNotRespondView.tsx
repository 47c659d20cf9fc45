import { useAppearance } from '#/components/appearance'
import { TextButton } from '#/components/button'
import { NoticeCard, Overlay } from '#/components/dialog'
import { t } from '#/i18n'

interface Props {
  visible: boolean
  onPress: () => void
}

/** Says that the server does not respond. Only its button closes it. */
export function ServerNotRespondView({ visible, onPress }: Props) {
  return visible && <Card onPress={onPress} />
}

/** Made anew each time it shows, and so in the language of that moment. */
function Card({ onPress }: Pick<Props, 'onPress'>) {
  const { text: color } = useAppearance()
  return (
    <Overlay
      comesByItself
      label={t('generic.server_not_respond')}
      // A screen that has waited for the answer says no more than this in these words.
      notice={{ about: t('generic.error_message'), close: onPress, isCause: true }}
    >
      <NoticeCard message={t('generic.server_not_respond')}>
        <TextButton title={t('generic.ok').toUpperCase()} onPress={onPress} color={color} />
      </NoticeCard>
    </Overlay>
  )
}
