import { StyleSheet } from 'react-native'

import { Button } from '#/components/button'
import { Colors } from '#/shell/theme'

interface Props {
  title: string
  onPress: () => void
  disabled?: boolean
  /** Grey, beside a main button. */
  isSecondary?: boolean
}

/** The button at the foot of the pump screens. */
export function WideButton({ title, isSecondary, ...button }: Props) {
  return (
    <Button
      {...button}
      title={title.toUpperCase()}
      style={[styles.button, isSecondary && styles.secondary]}
      textStyle={isSecondary && styles.secondaryTitle}
    />
  )
}

const styles = StyleSheet.create({
  button: { minHeight: 48, marginHorizontal: 0, paddingVertical: 6, borderRadius: 10 },
  secondary: { backgroundColor: Colors.rgb_767676 },
  secondaryTitle: { color: Colors.white },
})
