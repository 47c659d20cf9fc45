/*
 * Shows the logo and the app's version above the packaged imprint. The head is made of native
 * views and stays in place, while the imprint scrolls in its web view below.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { LunovaLogo } from '#/Images/logoLunova'
import { languageCode } from '#/shell/locale'
import { useAppNavigation } from '#/shell/navigation'
import { getPackageVersion } from '#/shell/utilities'

import { PackagedPage } from './PackagedPage'
import { imprintPage } from './pages'

/** Who publishes the app, and which version this is. */
export function ImprintScreen() {
  const navigation = useAppNavigation()
  // The logo is drawn in the theme's text colour, so it stands out from the background in light
  // and dark.
  const { text } = useAppearance()
  const title = t('legal.imprint')
  // The language is read when the page first opens, so a later change doesn't swap the text.
  return (
    <Screen
      name="imprint_screen"
      scrolls={false}
      header={<HeaderTitle title={title} onBackPress={() => navigation.goBack()} />}
    >
      <View style={styles.head}>
        <LunovaLogo color={text} />
        <AppText font="regular_14" align="center">
          {`${t('legal.imprint_version')} : ${getPackageVersion()}`}
        </AppText>
      </View>
      <PackagedPage label={title} readPage={() => imprintPage(languageCode())} />
    </Screen>
  )
}

const styles = StyleSheet.create({ head: { alignItems: 'center', gap: 8, padding: 16 } })
