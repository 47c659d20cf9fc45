import { StyleSheet, type TextStyle } from 'react-native'

import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'

interface Props {
  isHidden: boolean
  onChange: (isHidden: boolean) => void
  /** The field's own margins, between which the switch stands. */
  top?: number
  bottom?: number
}

/** Shows and hides the characters of a password, at the end of its field. */
export function ShowHideSwitch({ isHidden, onChange, top = 0, bottom = 0 }: Props) {
  return (
    <Touchable onPress={() => onChange(!isHidden)} style={[styles.place, { top, bottom }]}>
      <AppText font="regular_14">{isHidden ? t('signup.show') : t('signup.hide')}</AppText>
    </Touchable>
  )
}

/** For a field with the switch. The dots of the app's own typeface are too small to be counted. */
export function passwordStyle(isHidden: boolean): TextStyle {
  return { paddingEnd: 65, ...(isHidden && { fontFamily: 'System', letterSpacing: 2 }) }
}

const styles = StyleSheet.create({
  place: { position: 'absolute', end: 0, justifyContent: 'center', paddingHorizontal: 10 },
})
