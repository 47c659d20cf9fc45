/*
 * Draws a pressable bar with an icon and a message, coloured for the current appearance. It keeps
 * no state and no timer of its own, so its parent decides by mounting and unmounting how long it
 * shows.
 */
import { StyleSheet, View } from 'react-native'

import { AppIcon } from '#/components/AppIcon'
import { useAppearance } from '#/components/appearance'
import { AlertText } from '#/components/AlertText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Colors, Metrics, moderateScale, verticalScale } from '#/shell/theme'

interface Props {
  message: string
  /**
   * Without it the bar still takes the press, and nothing follows.
   */
  onPress?: () => void
}

/** A notice near the foot of the screen. It stays until whoever shows it takes it away. */
export function CustomToast({ message, onPress }: Props) {
  const { pick } = useAppearance()
  const backgroundColor = pick(Colors.customToast_light, Colors.customToast_dark)
  return (
    <Touchable onPress={() => onPress?.()} style={[styles.row, { backgroundColor }]}>
      <View style={styles.icon}>
        <AppIcon size={24} />
      </View>
      <AlertText
        font="regular_14"
        maxFontSizeMultiplier={fontScaleCap.button}
        style={styles.message}
      >
        {message}
      </AlertText>
    </Touchable>
  )
}

/**
 * With both `start` and `end` set, the row's width follows from its container. `flexShrink` makes
 * a long message wrap beside the icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: verticalScale(35),
    start: Metrics.moderateScale._40,
    end: Metrics.moderateScale._40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: moderateScale(15),
    borderRadius: 30,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)',
  },
  icon: { borderRadius: 12, overflow: 'hidden' },
  message: { flexShrink: 1, marginHorizontal: moderateScale(10) },
})
