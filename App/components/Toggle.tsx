/*
 * Draws a switch whose position belongs to the caller: a press only reports the opposite of
 * `value`, and the thumb moves once the new `value` comes back as a prop. That one prop sets the
 * track's colour, the thumb's offset and the state told to screen readers.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'

import { isRtl } from '#/i18n'
import { Colors } from '#/shell/theme'

import { useAppearance } from './appearance'
import { Touchable } from './Touchable'

interface Props {
  /** What it turns on, for whoever can't see the text beside it. */
  label: string
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean
}

/**
 * The track is 30 + 20 = 50 wide. Less 3 of padding at both ends and the thumb's 24, exactly 20 is
 * left to move.
 */
const travel = 20

/** An on-off switch, with room for a thumb around it. */
export function Toggle({ label, value, onChange, disabled }: Props) {
  const { accent, pick } = useAppearance()
  const track = value ? accent : pick(Colors.rgb_e0d7e5, Colors.rgb_4A4B4B)
  // The thumb rests at the start edge, which is the right one in a right-to-left layout. A
  // translation isn't mirrored with the layout, so "on" is -20 there.
  const translateX = (value ? travel : 0) * (isRtl() ? -1 : 1)
  return (
    <Touchable
      role="switch"
      aria-label={label}
      aria-checked={value}
      disabled={disabled}
      onPress={() => onChange(!value)}
      style={styles.frame}
    >
      <View style={[styles.track, { backgroundColor: track }]}>
        <Animated.View
          style={[
            styles.thumb,
            {
              transform: [{ translateX }],
              transitionProperty: 'transform',
              transitionDuration: 120,
            },
          ]}
        />
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  frame: { minHeight: 48, justifyContent: 'center' },
  track: { width: 30 + travel, padding: 3, borderRadius: 15, alignItems: 'flex-start' },
  thumb: {
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: Colors.white,
    boxShadow: `0 1px 2px ${Colors.rgba_0000004c}`,
  },
})
