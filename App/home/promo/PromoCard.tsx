import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { Photo } from '#/components/Photo'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { followOutsideLink, outsideLink } from '#/shell/links'
import { Colors, verticalScale } from '#/shell/theme'
import { type PromoBannerItem } from '#/state/serverRecords'

interface Props {
  item: PromoBannerItem
  /** A card that is out of sight takes no press and no focus. */
  isShown: boolean
}

/** A press opens the card's video outside the app. */
export function PromoCard({ item: { title, cover, videos }, isShown }: Props) {
  const hasLargeFont = useWindowDimensions().fontScale > 1.3
  const video = videos?.[0]?.url
  return (
    <Touchable
      testID="promo-card"
      aria-label={title || t('accessibility_labels.video')}
      disabled={!video || !isShown}
      onPress={() => followOutsideLink(outsideLink + video)}
      style={styles.card}
    >
      <AppText font="bold_18" numberOfLines={hasLargeFont ? 3 : undefined} style={styles.title}>
        {title}
      </AppText>
      {Boolean(cover) && (
        <View style={[styles.picture, hasLargeFont && styles.narrow]}>
          <View style={styles.arc}>
            <Photo source={cover} transition={200} style={styles.cover} />
          </View>
        </View>
      )}
    </Touchable>
  )
}

const radius = 15
/** The round mask reaches beyond the card, which cuts it: what is left of its edge is an arc. */
const overhang = 60

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    flexDirection: 'row',
    alignSelf: 'center',
    width: '90%',
    minHeight: verticalScale(120),
    marginTop: 20,
    marginBottom: 10,
    borderRadius: radius,
    backgroundColor: Colors.rgb_fdf1d2,
    boxShadow: `0 2px 6px ${Colors.rgb_898d8d33}`,
  },
  title: { flex: 1, alignSelf: 'center', padding: 15, color: Colors.rgb_000000 },
  picture: {
    width: '50%',
    overflow: 'hidden',
    borderTopEndRadius: radius,
    borderBottomEndRadius: radius,
    pointerEvents: 'none',
  },
  narrow: { width: '22%' },
  arc: {
    position: 'absolute',
    top: -overhang,
    bottom: -overhang,
    start: 0,
    end: 0,
    overflow: 'hidden',
    borderTopStartRadius: 250,
    borderBottomStartRadius: 250,
  },
  cover: { flex: 1, marginVertical: overhang },
})
