/*
 * Draws a filled button with a title that is fitted to it, and passes presses on without their
 * event. The look is layered: the frame, then the grey of a disabled button, then the caller's
 * `style`.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'

import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

interface Props {
  title?: string
  /**
   * Without it a press does nothing, though the button still looks enabled.
   */
  onPress?: () => void
  disabled?: boolean
  /** Goes over the button's own look, its fill included. */
  style?: StyleProp<ViewStyle>
  /**
   * Comes after the title's own colour and spacing, and so overrides them.
   */
  textStyle?: StyleProp<TextStyle>
}

/** The app's filled button. It is as large as its title; width and height come with `style`. */
export function Button({ title, onPress, disabled = false, style, textStyle }: Props) {
  // Because `style` comes last, a caller that sets a fill also hides the disabled grey and must
  // show that state itself, as BottomButtonsView does with opacity.
  return (
    <Touchable
      disabled={disabled}
      onPress={() => onPress?.()}
      style={[styles.frame, disabled && styles.disabled, style]}
    >
      <FittedText
        maxFontSizeMultiplier={fontScaleCap.button}
        font="bold_16"
        align="center"
        style={[styles.title, textStyle]}
      >
        {title}
      </FittedText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    marginHorizontal: 16,
    paddingHorizontal: 8,
    borderRadius: 6,
    backgroundColor: Colors.rgb_fecd00,
  },
  disabled: { backgroundColor: Colors.rgb_b9b9b9 },
  title: {
    color: Colors.rgb_1d1d1b,
    lineHeight: 20.3,
    letterSpacing: 0.6,
  },
})
