import { TextInput } from 'react-native'

import { fontScaleCap } from '#/components/fontScale'
import { GlobalConstants } from '#/shell/constants'

import { settingsFor } from './contentTypes'
import { fieldStyles, growing } from './fieldStyles'
import { passwordStyle } from './ShowHideSwitch'
import { type CustomTextInputProps } from './types'

const startOfText = { start: 0, end: 0 }

interface Props<Index> extends CustomTextInputProps<Index> {
  text: string
  changeText: (text: string) => void
  isHidden: boolean
  hasSwitch: boolean
}

/** The platform's field with the settings that its content asks for. */
export function Field<Index>({ inputRef, ...props }: Props<Index>) {
  const { text, index, placeholder, textContentType, multiline, editable = true } = props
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
      selectTextOnFocus={props.selectTextOnFocus}
      placeholder={placeholder}
      placeholderTextColor={props.placeholderTextColor}
      editable={editable && !props.ableToOpen}
      pointerEvents={editable ? 'auto' : 'none'}
      tabIndex={editable ? 0 : -1}
      selection={editable ? undefined : startOfText}
      inputAccessoryViewID={GlobalConstants.DONE_BUTTON_ID}
      maxFontSizeMultiplier={fontScaleCap.text}
      style={[
        fieldStyles.text,
        multiline && growing,
        { maxHeight: props.maxHeight },
        props.textStyles,
        props.inputStyle,
        props.hasSwitch && passwordStyle(props.isHidden),
      ]}
    />
  )
}
