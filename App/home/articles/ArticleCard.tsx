import { StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { Photo } from '#/components/Photo'
import { Touchable } from '#/components/Touchable'
import { type ArticleSummary } from '#/state/serverRecords'
import { Colors, verticalScale } from '#/shell/theme'

interface Props {
  article: ArticleSummary
  onPress: () => void
}

export function ArticleCard({ article: { title, cover }, onPress }: Props) {
  return (
    <Touchable onPress={onPress} style={styles.card}>
      <Photo source={cover} recyclingKey={cover} transition={200} />
      <AppText numberOfLines={2} font="bold_15" style={styles.title}>
        {title}
      </AppText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    justifyContent: 'flex-end',
    height: verticalScale(187),
    marginHorizontal: 15,
    marginBottom: 25,
    overflow: 'hidden',
    borderRadius: 15,
    backgroundColor: Colors.rgb_cdcfcf,
  },
  title: {
    paddingHorizontal: 15,
    paddingVertical: 10,
    color: Colors.white,
    backgroundColor: Colors.rgb_767676,
  },
})
