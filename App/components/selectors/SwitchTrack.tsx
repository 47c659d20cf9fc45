/*
 * Draws a track and a thumb that slides between its two ends, purely from `isOn`.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'

import { useAppearance } from '#/components/appearance'
import { isRtl } from '#/i18n'
import { Colors } from '#/shell/theme'

/**
 * How far the thumb moves. The track is 32 + 20 = 52 wide; less 2 of padding on both sides and the
 * thumb's 28, exactly 20 remain.
 */
const travel = 20

/** The drawing of an on-off switch. Its parent handles the press. */
export function SwitchTrack({ isOn }: { isOn: boolean }) {
  const { accent, disabled } = useAppearance()
  // A right-to-left layout starts the thumb at the right, but `translateX` isn't mirrored, so on
  // is -20 there.
  const translateX = isOn ? travel * (isRtl() ? -1 : 1) : 0
  return (
    <View style={[styles.track, { backgroundColor: isOn ? accent : disabled }]}>
      <Animated.View
        style={[
          styles.thumb,
          { transform: [{ translateX }], transitionProperty: 'transform', transitionDuration: 120 },
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { width: 32 + travel, padding: 2, borderRadius: 16 },
  thumb: { width: 28, height: 28, borderRadius: 14, backgroundColor: Colors.white },
})
