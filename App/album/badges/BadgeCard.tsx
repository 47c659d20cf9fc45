import { type Ref } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { paint } from '#/Images/Disc'
import { CardBackground } from '#/Images/fancyBadges'
import { LunovaLogo } from '#/Images/logoLunova'
import { type BadgeName } from '#/shell/constants/badges'
import { Colors } from '#/shell/theme'

import { Badge } from './Badge'

interface Props {
  badge: BadgeName
  sentence: string
  ref: Ref<View>
}

/** The picture that is shared. It looks the same in every theme and with every size of the system's font. */
export function BadgeCard({ badge, sentence, ref }: Props) {
  const window = useWindowDimensions()
  const width = Math.round(window.width / 1.4)
  const height = Math.round(window.height / 1.7)
  // A text that shrinks by itself loses the foot of its last line in the browser's capture. With the
  // ragged ends of the lines, a letter takes about the square of its size.
  const roomForText = 0.85 * width * 0.28 * height
  const fontSize = Math.min(width / 19, Math.sqrt(roomForText / sentence.length))
  return (
    <View ref={ref} collapsable={false} style={[styles.card, { width, height }]}>
      <View style={StyleSheet.absoluteFill}>
        <CardBackground width={width - 2 * border} height={height - 2 * border} />
      </View>
      <Badge name={badge} size={Math.min(0.9 * width, 0.6 * height)} />
      <View>
        <LunovaLogo color={paint.ink} width={0.36 * width} />
      </View>
      <View style={styles.sentence}>
        <AppText
          font="bold_14"
          align="center"
          maxFontSizeMultiplier={1}
          style={{ color: Colors.rgb_000000, fontSize, lineHeight: fontSize * 1.3 }}
        >
          {sentence}
        </AppText>
      </View>
    </View>
  )
}

const border = 3

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderWidth: border,
    borderColor: paint.yellow,
    backgroundColor: paint.white,
  },
  sentence: { flexShrink: 1, alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 14 },
})
