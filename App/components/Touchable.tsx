import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native'

interface Props extends Omit<PressableProps, 'style'> {
  /** For one of several to choose from: whether it is the chosen one. */
  selected?: boolean
  style?: StyleProp<ViewStyle>
}

/** A button of any shape. It answers the finger at once, by fading. */
export function Touchable({ selected, style, ...props }: Props) {
  return (
    <Pressable
      role="button"
      // Phones read the first and browsers the second, where a button can't be "selected".
      accessibilityState={{ selected }}
      aria-pressed={selected}
      {...props}
      style={({ pressed }) => [style, pressed && styles.pressed]}
    />
  )
}

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } })
