/*
 * Draws the row of back, share and heart buttons above an article. It keeps no state: the flags
 * come in as props, and each press goes out through a callback. Until there is an article, share
 * and heart are disabled and greyed, while back keeps working so that the user can leave a loading
 * or failed screen.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { IconButton } from '#/components/IconButton'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { Colors } from '#/shell/theme'

interface Props {
  /**
   * Gives the whole bar a ground. Without it only the discs are filled and the article shows
   * between them.
   */
  isSolid: boolean
  hasArticle: boolean
  isFavourite: boolean
  onBack: () => void
  onShare: () => void
  onHeart: () => void
}

/** Floats over the article. Each button has a disc behind it, so that it shows on any picture. */
export function ArticleBar({ isSolid, hasArticle, isFavourite, ...on }: Props) {
  const { surface, pick, disabled } = useAppearance()
  const ground = { backgroundColor: surface }
  // An unfilled heart shares this colour with the share icon. A filled one has a fixed colour of
  // its own.
  const color = hasArticle ? pick(Colors.rgb_898d8d, Colors.white) : disabled
  return (
    <View style={[styles.bar, isSolid && ground]}>
      <IconButton
        name="back"
        label={t('accessibility_labels.back_label')}
        onPress={on.onBack}
        style={[styles.disc, styles.back, ground]}
      />
      <IconButton
        name="share"
        label={t('accessibility_labels.share_label')}
        size={28}
        color={color}
        disabled={!hasArticle}
        onPress={on.onShare}
        style={[styles.disc, ground]}
      />
      <Touchable
        aria-label={t('accessibility_labels.favourite_label')}
        selected={isFavourite}
        disabled={!hasArticle}
        onPress={on.onHeart}
        style={[styles.disc, ground]}
      >
        <Icon
          name={isFavourite ? 'filledHeart' : 'heart'}
          size={28}
          color={isFavourite ? Colors.rgb_898d8d : color}
        />
      </Touchable>
    </View>
  )
}

/**
 * With "box-none" the bar itself takes no touches, so the article beneath can be pressed and
 * scrolled between the buttons. The automatic end margin of the back button takes up the free
 * width and pushes the other two to the far end.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    gap: 8,
    padding: 10,
    pointerEvents: 'box-none',
  },
  disc: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 24 },
  back: { marginEnd: 'auto' },
})
