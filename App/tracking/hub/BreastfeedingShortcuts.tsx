/*
 * Draws three touch areas in a row, the left breast, a button for both and the right breast, above
 * a caption. It keeps no state: the marks and the highlight follow the props. A touch only reports
 * its side through `onPress`, and the caller decides what opens.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { currentLocale, isRtl, t } from '#/i18n'
import { BreastDrawing } from '#/Images/breasts'
import { Colors, moderateScale, verticalScale } from '#/shell/theme'

import { type Sides } from './breastfeeding'
import { TimedMark } from './Tile'

interface Props {
  isLeftTimed: boolean
  isRightTimed: boolean
  /** Both sides are being fed from or pumped at once. */
  areBothActive: boolean
  onPress: (sides: Sides) => void
}

/** Starts a feed with one touch. */
export function BreastfeedingShortcuts(props: Props) {
  const { isLeftTimed, isRightTimed, areBothActive, onPress } = props
  // The length of the translated word sets the width of the middle button: 4 characters keep the
  // scaled 48, while 6 take `wide`, a scaled 70. The text may still run over two lines.
  const both = t('breastfeeding_pump.both')
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <Side side="left" isTimed={isLeftTimed} onPress={onPress} />
        <Touchable
          onPress={() => onPress('both')}
          style={[styles.both, both.length > 5 && styles.wide, areBothActive && styles.active]}
        >
          <FittedText
            numberOfLines={2}
            maxFontSizeMultiplier={fontScaleCap.button}
            font="bold_14"
            align="center"
            style={styles.bothText}
          >
            {both}
          </FittedText>
        </Touchable>
        <Side side="right" isTimed={isRightTimed} onPress={onPress} />
      </View>
      <AppText font="regular_14" align="center">
        {t('tracking.breastfeedingPumpingShortcut')}
      </AppText>
    </View>
  )
}

interface SideProps {
  side: 'left' | 'right'
  isTimed: boolean
  onPress: (side: Sides) => void
}

/**
 * The same `side` picks the label and the drawing and goes back through `onPress`. The drawing
 * gets the first two characters of the locale, so `en-GB` is passed as `en`.
 */
function Side({ side, isTimed, onPress }: SideProps) {
  const { isDark } = useAppearance()
  return (
    <Touchable
      aria-label={t(side === 'left' ? 'breastfeeding_pump.left' : 'breastfeeding_pump.right')}
      onPress={() => onPress(side)}
    >
      <BreastDrawing
        side={side}
        language={currentLocale().slice(0, 2)}
        size={verticalScale(72)}
        isDark={isDark}
      />
      {isTimed && <TimedMark />}
    </Touchable>
  )
}

/**
 * `isRtl()` is asked once, when the module loads, so the row keeps its direction until the app is
 * started again. In a mirrored layout `row` would begin at the right; reversing it puts the left
 * breast back on the left.
 */
const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 8 },
  /** Left stays left, also where the app is mirrored. */
  row: { flexDirection: isRtl() ? 'row-reverse' : 'row', alignItems: 'center', gap: 20 },
  both: {
    width: moderateScale(48),
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 4,
    borderRadius: 8,
    backgroundColor: Colors.rgb_d8d8d8,
  },
  wide: { width: moderateScale(70) },
  active: { backgroundColor: Colors.rgb_ffcd00 },
  bothText: { color: Colors.rgb_000000 },
})
