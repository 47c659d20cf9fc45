import { type StyleProp, Text, type TextStyle } from 'react-native'

import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'

interface Props {
  isHidden: boolean
  onChange: (isHidden: boolean) => void
  style: StyleProp<TextStyle>
}

/** Shows and hides the characters of a password. */
export function ShowHideSwitch({ isHidden, onChange, style }: Props) {
  return (
    <Text
      role="button"
      maxFontSizeMultiplier={fontScaleCap.text}
      onPress={() => onChange(!isHidden)}
      style={style}
    >
      {isHidden ? t('signup.show') : t('signup.hide')}
    </Text>
  )
}
