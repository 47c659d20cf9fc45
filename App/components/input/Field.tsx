/*
 * Maps the props of the text field onto React Native's TextInput and keeps no state of its own.
 * The shown text comes in from the parent and changes leave through changeText, while submit and
 * blur report the text as shown, after any showAs.
 */
import { TextInput } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'

import { settingsFor, takesNumber } from './contentTypes'
import { fieldStyles, growing } from './fieldStyles'
import { passwordStyle } from './ShowHideSwitch'
import { type CustomTextInputProps } from './types'

/**
 * Holds the selection in front of the first character while the field isn't editable; otherwise
 * undefined leaves the selection to the platform.
 */
const startOfText = { start: 0, end: 0 }

interface Props<Index> extends CustomTextInputProps<Index> {
  text: string
  changeText: (text: string) => void
  isHidden: boolean
  hasSwitch: boolean
  /** Of the field's own Done bar, if it has one. */
  barId: string | undefined
}

/** The platform's field with the settings that its content asks for. */
export function Field<Index>({ inputRef, ...props }: Props<Index>) {
  // With editable false the field loses touches and its tab stop as well; ableToOpen stops just
  // the editing.
  const { text, index, placeholder, textContentType, multiline, editable = true } = props
  const { text: color, secondaryText } = useAppearance()
  // Spread before keyboardType is set, so a caller's keyboard wins: telephoneNumber gives
  // phone-pad unless told otherwise. In the style list passwordStyle comes last, or a caller's
  // padding could let the text run under the switch.
  const settings = settingsFor(textContentType)
  return (
    <TextInput
      ref={inputRef}
      aria-label={props['aria-label'] ?? placeholder}
      value={text}
      onChangeText={props.changeText}
      onSubmitEditing={() => props.onSubmitEditing?.(index, text)}
      onFocus={() => props.onFocus?.(index)}
      onBlur={() => props.onBlur?.(index, text)}
      {...settings}
      keyboardType={props.keyboardType ?? settings.keyboardType}
      textContentType={textContentType}
      autoCorrect={false}
      secureTextEntry={props.isHidden}
      returnKeyType={props.returnKeyType ?? 'next'}
      submitBehavior={multiline ? 'newline' : 'submit'}
      multiline={multiline}
      maxLength={props.maxLength}
      selectTextOnFocus={props.selectTextOnFocus ?? takesNumber(props)}
      placeholder={placeholder}
      placeholderTextColor={props.placeholderTextColor ?? secondaryText}
      editable={editable && !props.ableToOpen}
      pointerEvents={editable ? 'auto' : 'none'}
      tabIndex={editable ? 0 : -1}
      selection={editable ? undefined : startOfText}
      inputAccessoryViewID={props.barId}
      maxFontSizeMultiplier={fontScaleCap.text}
      style={[
        fieldStyles.text,
        multiline && growing,
        { color, maxHeight: props.maxHeight },
        props.textStyles,
        props.inputStyle,
        props.hasSwitch && passwordStyle(props.isHidden),
      ]}
    />
  )
}
