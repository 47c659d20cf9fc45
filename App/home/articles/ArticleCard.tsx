import { Pressable, StyleSheet, Text } from 'react-native'
import { Image } from 'expo-image'

import { fontScaleCap } from '#/components/fontScale'
import { type ArticleSummary } from '#/services/server/records'
import { Colors, Fonts, verticalScale } from '#/shell/theme'

interface Props {
  article: ArticleSummary
  onPress: () => void
}

export function ArticleCard({ article: { title, cover }, onPress }: Props) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <Image source={cover} contentFit="cover" transition={200} style={StyleSheet.absoluteFill} />
      <Text maxFontSizeMultiplier={fontScaleCap.text} numberOfLines={2} style={styles.title}>
        {title}
      </Text>
    </Pressable>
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
  pressed: { opacity: 0.85 },
  title: {
    ...Fonts.style.bold_15,
    paddingHorizontal: 15,
    paddingVertical: 10,
    color: Colors.white,
    backgroundColor: Colors.rgb_767676,
  },
})
