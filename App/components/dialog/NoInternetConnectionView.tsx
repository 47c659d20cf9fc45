import { useAppearance } from '#/components/appearance'
import { TextButton } from '#/components/button'
import { t } from '#/i18n'

import { NoticeCard } from './NoticeCard'
import { Overlay } from './Overlay'

interface Choices {
  /** Gives up. */
  negativeOnPress: () => void
  /** Tries the same again. */
  positiveOnPress: () => void
}

/** What signing in shows where it needs the network and there is none. Only its two texts lead out. */
export function NoInternetConnectionView(props: Choices & { visible: boolean }) {
  return props.visible && <Card {...props} />
}

/** Made anew each time it shows, and so in the language of that moment. */
function Card({ negativeOnPress, positiveOnPress }: Choices) {
  const { text: color } = useAppearance()
  return (
    <Overlay label={t('generic.no_internet')}>
      <NoticeCard message={t('generic.no_internet')}>
        <TextButton
          title={t('generic.cancel').toUpperCase()}
          onPress={negativeOnPress}
          color={color}
        />
        <TextButton
          title={t('generic.retry').toUpperCase()}
          onPress={positiveOnPress}
          color={color}
        />
      </NoticeCard>
    </Overlay>
  )
}
