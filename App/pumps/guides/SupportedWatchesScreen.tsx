/*
 * Shows a page of text about smart watches with a drawing below, which is round on Android and not
 * on other platforms.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { returnToTab } from '#/components/entry'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { WatchDrawing } from '#/Images/WatchDrawing'
import { isAndroid } from '#/platform/os'

export function SupportedWatchesScreen() {
  // The drawing's width follows the window: 340 divided by 1.7 gives 200, and a rotation computes
  // it again.
  const { width } = useWindowDimensions()
  // The back button calls returnToTab, where the other guide screens call goBack, and doesn't wait
  // for its result.
  return (
    <Screen
      header={
        <HeaderTitle title={t('smart_watch.header_title')} onBackPress={() => void returnToTab()} />
      }
      contentStyle={styles.content}
      scrollProps={{ tabIndex: 0 }}
    >
      <AppText font="regular_18">{t('smart_watch.description')}</AppText>
      <AppText font="bold_18">{`- ${t('smart_watch.apple_watch_OS')}`}</AppText>
      <AppText font="bold_18">{`- ${t('smart_watch.android_watch_OS')}`}</AppText>
      <View style={styles.picture}>
        <WatchDrawing width={width / 1.7} isRound={isAndroid} />
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, padding: 20, paddingTop: 8 },
  picture: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
})
