import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { HeaderLunovaLogo } from '#/components/logo'
import { t } from '#/i18n'
import { Maintenance } from '#/Images/Maintenance'
import { Analytics } from '#/shell/analytics'
import { Colors, Fonts, Metrics, moderateScale, verticalScale } from '#/shell/theme'
import { useAppDispatch } from '#/state/hooks'
import { StartupActions } from '#/state/startup'

import { useReturnToFront } from './useReturnToFront'

/** Takes the place of the whole app while the server is being looked after. */
export function MaintenanceScreen() {
  const { isDark, surface, text: color } = useAppearance()
  const { top, bottom } = useSafeAreaInsets()
  const dispatch = useAppDispatch()

  useEffect(() => void new Analytics().logScreenView('maintenance_screen'), [])
  // Whoever comes back to look finds the app again as soon as the server is.
  useReturnToFront(() => dispatch(StartupActions.startup()))

  const textProps = { maxFontSizeMultiplier: fontScaleCap.text }
  return (
    <View style={[styles.page, { backgroundColor: surface, paddingBottom: bottom }]}>
      <HeaderLunovaLogo
        isMaintenanceScreen
        themeSelected={isDark ? 'dark' : 'light'}
        style={[styles.logo, { top: top + verticalScale(20) }]}
      />
      <View style={styles.picture}>
        <Maintenance isDark={isDark} size={Metrics.screenWidth * 0.62} />
      </View>
      <Text {...textProps} role="heading" style={[styles.text, { color }]}>
        {t('maintenancescreen.text1')}
      </Text>
      <Text {...textProps} style={[styles.text, { color }]}>
        {t('maintenancescreen.text2')}
      </Text>
      <Text {...textProps} style={[styles.text, styles.thanks]}>
        {t('maintenancescreen.text3')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  logo: { position: 'absolute', start: 0, end: 0 },
  picture: { marginBottom: verticalScale(50) },
  text: {
    ...Fonts.style.bold_18,
    marginHorizontal: moderateScale(20),
    marginVertical: verticalScale(5),
    textAlign: 'center',
  },
  thanks: { color: Colors.rgb_ffcd00 },
})
