/*
 * Draws a right-aligned row of two text buttons and passes each press to the handler for that
 * button. It keeps no state, so closing the calendar or taking over a date is left to the caller.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'
import { Colors, Fonts, Metrics } from '#/shell/theme'

interface Props {
  positive?: string
  negative?: string
  positiveOnPress: () => void
  negativeOnPress: () => void
  disableOkButton?: boolean
}

/** Cancel and OK, under a calendar. */
export function CalendarButtons({
  positive = t('login.ok'),
  negative = t('login.cancel'),
  positiveOnPress,
  negativeOnPress,
  disableOkButton = false,
}: Props) {
  // The default titles are looked up at each render, so they follow the language then in use. Only
  // the positive button can be disabled, which leaves the way out open.
  return (
    <View style={styles.row}>
      <TextButton title={negative} onPress={negativeOnPress} />
      <TextButton title={positive} onPress={positiveOnPress} disabled={disableOkButton} />
    </View>
  )
}

interface TextButtonProps {
  title: string
  onPress: () => void
  disabled?: boolean
}

/**
 * A disabled button turns grey in either appearance and ignores presses. The handler is wrapped so
 * that it gets no press event as an argument.
 */
function TextButton({ title, onPress, disabled = false }: TextButtonProps) {
  const { isDark } = useAppearance()
  const color = isDark ? Colors.rgb_ffcd00 : Colors.rgb_000000
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => onPress()}
      style={styles.button}
    >
      <Text
        maxFontSizeMultiplier={fontScaleCap.text}
        style={[styles.title, { color: disabled ? Colors.rgb_898d8d : color }]}
      >
        {title}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', padding: 4 },
  button: {
    minWidth: Metrics.moderateScale._75,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
  title: { ...Fonts.style.bold_14, letterSpacing: 0.5 },
})
