import { type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

import { Icon, type IconName } from '#/Images/icons'
import { Colors } from '#/shell/theme'

import { Touchable } from './Touchable'

interface Props {
  name: IconName
  /** What it does, for whoever can't see the drawing. */
  label: string
  onPress: () => void
  disabled?: boolean
  size?: number
  color?: ColorValue
  style?: StyleProp<ViewStyle>
}

/** A drawing to press, with room for a thumb around it. */
export function IconButton(props: Props) {
  const { name, label, onPress, disabled, size = 30, color = Colors.rgb_fecd00, style } = props
  return (
    <Touchable
      aria-label={label}
      disabled={disabled}
      onPress={() => onPress()}
      style={[styles.frame, style]}
    >
      <Icon name={name} size={size} color={color} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  frame: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
})
