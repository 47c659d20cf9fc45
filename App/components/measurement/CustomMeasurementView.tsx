import { useRef, useState } from 'react'
import {
  type ColorValue,
  PixelRatio,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type ViewStyle,
} from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { fontScaleCap } from '#/components/fontScale'
import { CustomTextInput, type CustomTextInputProps } from '#/components/input'
import { Colors, Fonts } from '#/shell/theme'
import { type Amount } from '#/shell/units'

import { enteredAmount } from './enteredAmount'

export interface CustomMeasurementViewProps extends Omit<
  CustomTextInputProps,
  'value' | 'onChangeText' | 'inputRef' | 'style'
> {
  value: Amount
  /** A larger entry becomes this one. */
  maxValue: number
  /** Called with each amount that is typed. */
  textInputValue: (value: number) => void
  /** The unit as it is shown. */
  units?: string
  isEditable?: boolean
  /** Receives the field, for its caller to take the focus from it. */
  inputRef?: (field: TextInput | null) => void
  titleTextColor?: ColorValue
  style?: StyleProp<ViewStyle>
  height?: number
}

/** A number field with its unit. */
export function CustomMeasurementView({
  value,
  maxValue,
  textInputValue,
  units,
  isEditable = true,
  inputRef,
  titleTextColor,
  style,
  height,
  ...field
}: CustomMeasurementViewProps) {
  const { text } = useAppearance()
  const color = titleTextColor ?? text
  const input = useRef<TextInput>(null)
  const [typed, setTyped] = useState<string>()
  const [refused, setRefused] = useState<string>()
  // "3,0" stays as it was typed: a 5 behind it makes 3.05 and not 35.
  const isTyped = typed !== undefined && enteredAmount(typed) === Number(value)
  const shown = isTyped ? typed : String(value)

  const enter = (next: string) => {
    const amount = enteredAmount(next)
    if (amount !== undefined && amount <= maxValue) {
      setTyped(next.replace(/^0+(?=\d)/, ''))
      textInputValue(amount)
    } else {
      if (amount !== undefined) textInputValue(maxValue)
      // The field shows each change of its value: this one for a moment, and then the last good one.
      setRefused(next)
      setTimeout(() => setRefused(undefined))
    }
  }

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => input.current?.focus()}
      style={[styles.pill, height !== undefined && { minHeight: height }, style]}
    >
      <CustomTextInput
        keyboardType="decimal-pad"
        returnKeyType="done"
        textContentType="familyName"
        maxLength={6}
        placeholder="0"
        placeholderTextColor={color}
        customMargin={4}
        ableToOpen={!isEditable}
        aria-label={units}
        onSubmitEditing={() => input.current?.blur()}
        {...field}
        value={refused ?? shown}
        onChangeText={(_, next) => enter(next)}
        inputRef={(mounted: TextInput | null) => {
          input.current = mounted
          inputRef?.(mounted)
        }}
        inputStyle={[styles.value, { color, width: widthFor(shown) }, field.inputStyle]}
      />
      <AppText font="bold_16" style={{ color }}>
        {units}
      </AppText>
    </Pressable>
  )
}

const digitWidth = 10.5 * Math.min(PixelRatio.getFontScale(), fontScaleCap.text)

/** A field doesn't grow with its text by itself. It is never too narrow for a finger. */
function widthFor(text: string): number {
  return Math.max(44, Math.max(3, text.length) * digitWidth + 4)
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'center',
    gap: 4,
    minHeight: 48,
    marginTop: 5,
    paddingHorizontal: 14,
    borderRadius: 7,
    backgroundColor: Colors.rgb_898d8d33,
  },
  value: {
    ...Fonts.style.bold_16,
    paddingStart: 0,
    borderWidth: 0,
    textAlign: 'center',
  },
})
