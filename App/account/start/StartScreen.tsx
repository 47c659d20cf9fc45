/*
 * Shows the opening page with its scene, the turning slides, the link to the legal terms and the
 * button that leads to sign-in. Two hooks carry the behaviour: one goes to the sign-in screen when
 * the sign-in service reports a return, the other keeps the offline notice in step with the
 * connection. The button asks the second one whether to navigate or to open the notice.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useIsFocused, useNavigationState } from '@react-navigation/native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { StatusBar } from 'expo-status-bar'

import { AppText } from '#/components/AppText'
import { useConnection } from '#/account/useConnection'
import { Button } from '#/components/button'
import { NoInternetConnectionView } from '#/components/dialog'
import { isCramped } from '#/components/fontScale'
import { HeaderLunovaLogo } from '#/components/logo'
import { Screen } from '#/components/screen'
import { StartFailureNotice } from '#/components/serverNotRespond'
import { t } from '#/i18n'
import { StartScene } from '#/Images/startScene/StartScene'
import { network } from '#/platform/network'
import { signInService } from '#/platform/signIn'
import { useAppNavigation } from '#/shell/navigation'
import { Colors, moderateScale, verticalScale } from '#/shell/theme'

import { Slider } from './Slider'

/** What people see first. The page is a light one in every theme. */
export function StartScreen() {
  const { navigate } = useAppNavigation()
  const { top, bottom } = useSafeAreaInsets()
  // The page can stay mounted under other screens. While it is covered, the scene pauses, the
  // status bar is no longer hidden and the sign-in's return is not listened for.
  const isInFront = useIsFocused()
  const offlineNotice = useOfflineNotice()
  useReturnToSignIn(isInFront)
  // Undefined until the first layout has measured where the texts begin, so `StartScene` must cope
  // without it.
  const [textsTop, setTextsTop] = useState<number>()

  // `Slider` uses the titles as keys, so the three must differ in every language.
  const slides = [
    { title: t('startup.title1'), desc: t('startup.desc1') },
    { title: t('startup.title3'), desc: t('startup.desc3') },
    { title: t('startup.title5'), desc: t('startup.desc5') },
  ]
  return (
    <Screen
      name="start_screen"
      isEdgeToEdge
      scrollProps={{ bounces: false }}
      contentStyle={styles.page}
    >
      <StatusBar hidden={isInFront} />
      <StartScene isPaused={!isInFront} textsTop={textsTop} />
      <HeaderLunovaLogo style={{ marginTop: top + verticalScale(isCramped() ? 12 : 40) }} />
      <View
        onLayout={({ nativeEvent }) => setTextsTop(nativeEvent.layout.y)}
        style={{ paddingBottom: bottom + verticalScale(isCramped() ? 16 : 35) }}
      >
        <Slider data={slides} timer={6000} />
        <AppText
          font="regular_12"
          align="center"
          style={[styles.privacyLine, isCramped() && styles.wide]}
        >
          {t('startup.startup_policy')}
          <AppText role="link" font="bold_12" onPress={() => navigate('LegalTermsConditions')}>
            {t('signup.privacyPolicy')}
          </AppText>
        </AppText>
        <Button
          title={t('startup.continue')}
          style={styles.button}
          onPress={() => {
            if (offlineNotice.isOnline) navigate('LoginScreen1')
            else offlineNotice.open()
          }}
        />
      </View>
      <NoInternetConnectionView
        visible={offlineNotice.isOpen}
        negativeOnPress={offlineNotice.close}
        positiveOnPress={() => void offlineNotice.lookAgain()}
      />
      <StartFailureNotice isOffline={offlineNotice.isOpen} />
    </Screen>
  )
}

/** The provider's pages can outlive the sign-in's screen, which otherwise waits for them. */
function useReturnToSignIn(isInFront: boolean) {
  const { navigate } = useAppNavigation()
  // An effect event sees the latest `navigate` without being a dependency, so the subscription
  // below is renewed only when the screen comes to the front or leaves it.
  const goOn = useEffectEvent(() => navigate('LoginScreen1'))
  // What `onReturn` gives back serves as the effect's cleanup. Covered, the screen subscribes to
  // nothing.
  useEffect(() => (isInFront ? signInService.onReturn(() => goOn()) : undefined), [isInFront])
}

/** Opens by itself when the network goes, except under the sign-in, which has a notice of its own. */
function useOfflineNotice() {
  const { isOnline, lookAgain } = useConnection()
  // The name of the route in front, which may be another screen than this one.
  const inFront = useNavigationState(({ routes, index }) => routes[index]?.name)
  const [notice, setNotice] = useState({ isOnline, isOpen: false })
  useEffect(() => {
    // When the app has just started, only the phone itself knows.
    void network.isConnected().then((isConnected) => {
      // The answer comes later, so the update builds on the notice as it is then and keeps its
      // `isOnline`.
      if (!isConnected) setNotice((current) => ({ ...current, isOpen: true }))
    })
  }, [])
  // Compares the connection with the one last seen, and corrects the state during rendering,
  // before anything outdated is shown. From online to offline the notice opens, unless
  // `LoginScreen1` is in front; from offline to online it closes. Storing the new `isOnline` ends
  // the repetition: without it the condition would stay true and React would render again and
  // again.
  if (notice.isOnline !== isOnline) {
    setNotice({ isOnline, isOpen: !isOnline && inFront !== 'LoginScreen1' })
  }
  return {
    isOnline,
    lookAgain,
    isOpen: notice.isOpen,
    open: () => setNotice({ isOnline, isOpen: true }),
    // Closing keeps the current `isOnline`, so the notice stays shut until the connection changes
    // or the button opens it.
    close: () => setNotice({ isOnline, isOpen: false }),
  }
}

const styles = StyleSheet.create({
  page: { justifyContent: 'space-between', backgroundColor: Colors.rgb_fef1d1 },
  privacyLine: {
    marginHorizontal: moderateScale(24),
    marginTop: 10,
    marginBottom: verticalScale(16),
    color: Colors.rgb_000000,
  },
  wide: { marginHorizontal: 8 },
  button: {
    minHeight: Math.max(verticalScale(48), 44),
    marginHorizontal: moderateScale(24),
    borderRadius: verticalScale(16),
  },
})
