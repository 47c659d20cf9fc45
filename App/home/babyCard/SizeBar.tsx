/*
 * Draws a strip with an object's drawing on one side and, on the other, a caption above the
 * object's translated name. It receives a finished BabySize and works out nothing about age
 * itself: isBorn only picks the caption, about the stomach or about the baby, and decides whether
 * there is a border on top.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { t } from '#/i18n'
import { SizeDrawing } from '#/Images/sizes'

import { type BabySize } from './babySize'

export function SizeBar({ size: { isBorn, object, name } }: { size: BabySize }) {
  const { surface, line, pick } = useAppearance()
  // Applied only when isBorn is true. Otherwise the style array below holds false in its place,
  // which React Native skips.
  const border = { borderTopWidth: 1, borderTopColor: pick(surface, line) }
  return (
    <View style={[styles.bar, { backgroundColor: surface }, isBorn && border]}>
      <View style={styles.drawing}>
        <SizeDrawing object={object} size={34} />
      </View>
      <View style={styles.texts}>
        <FittedText
          maxFontSizeMultiplier={1.1}
          numberOfLines={1}
          font="bold_15"
          style={styles.caption}
        >
          {t(isBorn ? 'my_baby.actual_baby_stomach_size' : 'my_baby.actual_baby_size')}
        </FittedText>
        <AppText
          maxFontSizeMultiplier={1.1}
          numberOfLines={1}
          font="regular_15"
          style={styles.name}
        >
          {t(name)}
        </AppText>
      </View>
    </View>
  )
}

/**
 * With pointerEvents 'none', touches pass through the bar to whatever lies beneath it.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 45,
    flexDirection: 'row',
    alignItems: 'center',
    opacity: 0.92,
    pointerEvents: 'none',
  },
  drawing: { width: '25%', alignItems: 'center' },
  texts: { flex: 1, paddingEnd: 12 },
  caption: { lineHeight: 19 },
  name: { lineHeight: 19 },
})
