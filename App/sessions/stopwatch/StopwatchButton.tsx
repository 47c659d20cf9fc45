import { type ReactNode } from 'react'
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

interface Props {
  isRunning: boolean
  /** What a press does; it is written in capitals. */
  label: string
  /** Shown in place of the label while the stopwatch doesn't run. */
  icon?: ReactNode
  accessibilityLabel?: string
  /** The diameter. */
  size?: number
  disabled?: boolean
  onPress: () => void
}

/** The round button of a stopwatch: grey at rest, and red while it runs. */
export function StopwatchButton(props: Props) {
  const { isRunning, label, icon, size = 132, disabled, onPress } = props
  const { line, pick } = useAppearance()
  const backgroundColor = isRunning ? Colors.rgb_e80202 : line
  const color = isRunning ? Colors.white : pick(Colors.rgb_3E3E3E, Colors.white)
  return (
    <Touchable
      aria-label={props.accessibilityLabel ?? label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, { width: size, height: size, backgroundColor }]}
    >
      {icon && !isRunning ? (
        icon
      ) : (
        <FittedText
          font="bold_18"
          align="center"
          maxFontSizeMultiplier={fontScaleCap.button}
          style={{ color }}
        >
          {label.toUpperCase()}
        </FittedText>
      )}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', padding: 10, borderRadius: 999 },
})
