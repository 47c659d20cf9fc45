/*
 * Draws a page of logo, picture and three texts that offers nothing to press. Its one action is to
 * dispatch the startup request when useReturnToFront calls back. It holds no state and does not
 * take itself away; the outcome of the request has to do that from outside.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { HeaderLunovaLogo } from '#/components/logo'
import { Screen } from '#/components/screen'
import { useReturnToFront } from '#/components/useReturnToFront'
import { t } from '#/i18n'
import { Maintenance } from '#/Images/Maintenance'
import { Colors, Metrics, moderateScale, verticalScale } from '#/shell/theme'
import { useAppDispatch } from '#/state/hooks'
import { StartupActions } from '#/state/startup'

/** Takes the place of the whole app while the server is being looked after. */
export function MaintenanceScreen() {
  const { isDark } = useAppearance()
  const dispatch = useAppDispatch()

  // Whoever comes back to look finds the app again as soon as the server is.
  useReturnToFront(() => dispatch(StartupActions.startup()))

  // The picture takes 62 percent of the screen's width, 248 on a screen 400 wide. Only the first
  // text has the role of a heading, though all three share a font.
  return (
    <Screen name="maintenance_screen" contentStyle={styles.page}>
      <HeaderLunovaLogo
        isMaintenanceScreen
        themeSelected={isDark ? 'dark' : 'light'}
        style={styles.logo}
      />
      <View style={styles.picture}>
        <Maintenance isDark={isDark} size={Metrics.screenWidth * 0.62} />
      </View>
      <AppText role="heading" font="bold_18" align="center" style={styles.text}>
        {t('maintenancescreen.text1')}
      </AppText>
      <AppText font="bold_18" align="center" style={styles.text}>
        {t('maintenancescreen.text2')}
      </AppText>
      <AppText font="bold_18" align="center" style={[styles.text, styles.thanks]}>
        {t('maintenancescreen.text3')}
      </AppText>
    </Screen>
  )
}

/**
 * The logo is out of the flow, so picture and texts are centred as if it were not there. It starts
 * at 20 within a padding of 70, which leaves it 50, all scaled, before the content can begin.
 */
const styles = StyleSheet.create({
  page: { paddingVertical: verticalScale(70), alignItems: 'center', justifyContent: 'center' },
  logo: { position: 'absolute', top: verticalScale(20), start: 0, end: 0 },
  picture: { marginBottom: verticalScale(50) },
  text: {
    marginHorizontal: moderateScale(20),
    marginVertical: verticalScale(5),
  },
  thanks: { color: Colors.rgb_ffcd00 },
})
