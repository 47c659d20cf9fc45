import { type Ref } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { FittedText } from '#/components/fittedText'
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
  const fontSize = Math.min(width / 19, height / 31)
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
        <FittedText
          font="bold_14"
          align="center"
          numberOfLines={7}
          maxFontSizeMultiplier={1}
          style={{ color: Colors.rgb_000000, fontSize, lineHeight: fontSize * 1.3 }}
        >
          {sentence}
        </FittedText>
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
