import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

import { LunovaLogo } from '#/Images/logoLunova'
import { Colors } from '#/shell/theme'
import { type ColorScheme } from '#/state/app'

interface Props {
  style?: StyleProp<ViewStyle>
  isMaintenanceScreen?: boolean
  themeSelected?: ColorScheme | null
}

/** The maker's logo across the top of a page. It is black on the start screen, which is light in every theme. */
export function HeaderLunovaLogo({ style, isMaintenanceScreen, themeSelected }: Props) {
  const isWhite = isMaintenanceScreen && themeSelected === 'dark'
  return (
    <View style={[headerLunovaLogoStyles.container, style]}>
      <LunovaLogo color={isWhite ? Colors.white : Colors.rgb_000000} />
    </View>
  )
}

const headerLunovaLogoStyles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
})
