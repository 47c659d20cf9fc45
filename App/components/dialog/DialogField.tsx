import { Text, TextInput, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'

import { DialogStyles } from './DialogStyles'
import { type DialogFieldProps } from './types'

interface Props extends DialogFieldProps {
  isSecure: boolean
  onSecureChange: (isSecure: boolean) => void
}

export function DialogField(props: Props) {
  const { placeholder, textInput, onChangeText, maxLength, textContentType } = props
  const { isSecure, onSecureChange } = props
  const { text: color } = useAppearance()
  const canBeShown = textContentType === 'password' && !!textInput?.trim()
  return (
    <View style={DialogStyles.textInputViewStyle}>
      <TextInput
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={color}
        value={textInput}
        onChangeText={onChangeText}
        maxLength={maxLength}
        secureTextEntry={isSecure}
        textContentType={textContentType}
        autoCapitalize="none"
        returnKeyType="done"
        maxFontSizeMultiplier={fontScaleCap.text}
        style={[DialogStyles.textInputStyle, { color }]}
      />
      {canBeShown && (
        <Text
          role="button"
          maxFontSizeMultiplier={fontScaleCap.text}
          onPress={() => onSecureChange(!isSecure)}
          style={DialogStyles.showHidePassword}
        >
          {isSecure ? t('signup.show') : t('signup.hide')}
        </Text>
      )}
    </View>
  )
}
