/*
 * Draws a button without a fill, whose colour alone tells whether it can be pressed. The
 * calendar's Cancel and OK are made of it.
 */
import { type ColorValue, StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

interface Props {
  title: string
  onPress: () => void
  disabled?: boolean
  /**
   * Used only while the button is enabled; the disabled grey takes precedence. Without it the
   * accent colour of the current appearance serves.
   */
  color?: ColorValue
}

/** A title alone, as it stands at the foot of calendars, sheets and notices. */
export function TextButton({ title, onPress, disabled = false, color }: Props) {
  const { accentText } = useAppearance()
  const enabled = color ?? accentText
  return (
    <Touchable disabled={disabled} onPress={() => onPress()} style={styles.frame}>
      <FittedText
        font="bold_14"
        style={[styles.title, { color: disabled ? Colors.rgb_898d8d : enabled }]}
      >
        {title}
      </FittedText>
    </Touchable>
  )
}

/**
 * `flexShrink` lets buttons side by side give way to long titles, down to a width of 75.
 */
const styles = StyleSheet.create({
  frame: {
    flexShrink: 1,
    minWidth: 75,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  title: { letterSpacing: 0.5 },
})
