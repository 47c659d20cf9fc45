/*
 * Gives the shared `Button` the look of the prompts and passes title and press handler on to it.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

import { Button } from '#/components/button'
import { Colors } from '#/shell/theme'

interface Props {
  title: string
  onPress: () => void
  /** Grey in place of yellow. */
  isSecond?: boolean
  /**
   * Stands last in the style list, so it wins over the prompt's own look.
   */
  style?: StyleProp<ViewStyle>
}

/** An answer to one of the prompts. */
export function PromptButton({ isSecond = false, style, ...props }: Props) {
  return (
    <Button
      {...props}
      style={[styles.button, isSecond && styles.second, style]}
      textStyle={isSecond && styles.secondTitle}
    />
  )
}

/**
 * A minimum instead of a fixed height lets the button grow with its title.
 */
const styles = StyleSheet.create({
  button: { minHeight: 52, marginHorizontal: 0, paddingVertical: 6, borderRadius: 12 },
  second: { backgroundColor: Colors.rgb_646363 },
  secondTitle: { color: Colors.white },
})
