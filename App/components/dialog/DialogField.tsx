/*
 * Draws a dialog's text entry and, for a typed password, a switch that shows or hides it. Whether
 * the text is hidden is the caller's state: the switch only reports through `onSecureChange`, and
 * the field follows the `isSecure` that comes back.
 */
import { TextInput, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { passwordStyle, ShowHideSwitch } from '#/components/input/ShowHideSwitch'
import { isEmpty } from '#/shell/values'

import { DialogStyles } from './DialogStyles'
import { type DialogFieldProps } from './types'
import { useTypedText } from './useTypedText'

interface Props extends DialogFieldProps {
  isSecure: boolean
  onSecureChange: (isSecure: boolean) => void
}

export function DialogField(props: Props) {
  const { placeholder, textInput, onChangeText, maxLength, textContentType } = props
  const { isSecure, onSecureChange } = props
  const { text: color } = useAppearance()
  const typedText = useTypedText(textInput, onChangeText)
  // An empty password field has neither the switch nor `passwordStyle`. `secureTextEntry` doesn't
  // depend on this, so with `isSecure` set the first character typed is hidden already.
  const canBeShown = textContentType === 'password' && !isEmpty(textInput)
  return (
    <View style={DialogStyles.textInputViewStyle}>
      <TextInput
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={color}
        {...typedText}
        maxLength={maxLength}
        secureTextEntry={isSecure}
        textContentType={textContentType}
        autoCapitalize="none"
        returnKeyType="done"
        maxFontSizeMultiplier={fontScaleCap.text}
        style={[DialogStyles.textInputStyle, canBeShown && passwordStyle(isSecure), { color }]}
      />
      {canBeShown && <ShowHideSwitch isHidden={isSecure} onChange={onSecureChange} />}
    </View>
  )
}
