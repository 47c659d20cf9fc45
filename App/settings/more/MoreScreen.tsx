/*
 * Draws the account's menu from two lists of rows and decides what a press on each does.
 * `menuRows` chooses the lists by whether a baby is stored and whether the market has a shop. A
 * row's `selectedImage` then selects both its drawing and its entry in `actions`. The market
 * follows from the remote configuration and the locale of the content, so its links are looked up
 * on each render. The question about feedback is no route but a dialog that this screen shows by
 * its own state.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { useStoredBabies } from '#/home'
import { t } from '#/i18n'
import { MenuDrawing } from '#/Images/menu'
import { contentLocale } from '#/services/profile'
import { logInBackground } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { openAddress } from '#/shell/links'
import { marketData } from '#/shell/locale'
import { useAppNavigation } from '#/shell/navigation'
import { moderateScale } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

import { FeedbackQuestions } from './FeedbackQuestions'
import { menuRows, type Row, smartWatchApp, voiceControl } from './menuRows'
import { shareApp } from './shareApp'
import { useBabiesReload } from './useBabiesReload'

/**
 * The second list uses this size at any font scale, the first only when space is cramped.
 */
const smallDrawing = 40

/** Goes by the last reading of the database, so that the short menu doesn't flash up before the next. */
function useSeesBaby(): boolean {
  // Its result isn't used here, because the answer is taken from the state below.
  useStoredBabies()
  // A missing reading and an empty one both count as no baby.
  return useAppSelector(({ home }) => Boolean(home.lastStoredBabies?.length))
}

/** The account's menu. */
export function MoreScreen() {
  const { navigate } = useAppNavigation()
  const { isDark, line } = useAppearance()
  const markets = useAppSelector(({ remoteConfig }) => remoteConfig.markets)
  const market = marketData(markets, useAppSelector(contentLocale))
  // As long as the market is unknown, its link is undefined too, and the long menu leaves out the
  // shop.
  const [first, second] = menuRows(useSeesBaby(), market?.shopLink !== undefined)
  const [asksForFeedback, setAsksForFeedback] = useState(false)
  useBabiesReload()

  /** What a press does, by the kind of row. */
  const actions: Partial<Record<string, () => void>> = {
    // The keys must equal the `selectedImage` of the rows. A kind without an entry is still drawn,
    // but a press on it does nothing.
    [GlobalConstants.MORE_TYPE_MOTHER_INFO]: () => navigate('MotherInfoScreen'),
    [GlobalConstants.MORE_TYPE_BABY_INFO]: () => navigate('BabiesScreen'),
    [GlobalConstants.MORE_TYPE_CAREGIVERS_INFO]: () => navigate('CareGiversScreen'),
    [GlobalConstants.MORE_TYPE_PUMP_SETTINGS]: () => navigate('MorePumpListScreen'),
    [voiceControl]: () => navigate('VoiceControlTutorial'),
    [smartWatchApp]: () => navigate('SupportedWatchesScreen'),
    [GlobalConstants.MORE_TYPE_SHARE_APP]: () => void shareApp(),
    [GlobalConstants.MORE_TYPE_FEEDBACK]: () => setAsksForFeedback(true),
    [GlobalConstants.MORE_TYPE_HELP]: () => navigate('HelpScreen'),
    [GlobalConstants.MORE_TYPE_SETTINGS]: () => navigate('SettingScreen'),
    [GlobalConstants.MORE_TYPE_LEGAL]: () => navigate('LegalScreen'),
    [GlobalConstants.MORE_TYPE_ONLINE_SHOP]: () => openAddress(market?.shopLink),
    [GlobalConstants.MORE_TYPE_STORE_LOCATOR]: () => {
      logInBackground(Constants.STORE_LOCATOR, { store_locator_accessed: 'successful' })
      openAddress(market?.storeLocator)
    },
  }

  // If cramped, both lists have drawings of 40. Otherwise the first list's are 70, scaled to the
  // screen, and the second list's 40 are centred in a box of that larger width.
  const largeDrawing = isCramped() ? smallDrawing : moderateScale(70)
  // The kind is also React's key, so it may occur only once in each list.
  const show = ({ selectedImage: kind, title, content }: Row, size: number) => (
    <MenuRow
      key={kind}
      title={title}
      subtitle={content}
      drawing={
        // One width for both sizes, so that all titles begin below each other.
        <View style={[styles.drawing, { width: largeDrawing }]}>
          <MenuDrawing kind={kind} size={size} isDark={isDark} />
        </View>
      }
      onPress={() => actions[kind]?.()}
    />
  )

  return (
    <Screen
      name="more_screen"
      header={
        <AppText role="heading" font="bold_22" style={styles.title}>
          {t('more.header_title')}
        </AppText>
      }
      scrollProps={{ showsVerticalScrollIndicator: false }}
      contentStyle={styles.content}
    >
      {first.map((row) => show(row, largeDrawing))}
      <View style={[styles.divider, { backgroundColor: line }]} />
      {second.map((row) => show(row, smallDrawing))}
      {asksForFeedback && <FeedbackQuestions onClose={() => setAsksForFeedback(false)} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  title: { paddingVertical: 12, paddingHorizontal: 16 },
  /** The last row can be moved clear of the tab bar's add button. */
  content: { paddingBottom: 100 },
  drawing: { alignItems: 'center' },
  divider: { height: 1, marginVertical: 8, marginHorizontal: 16 },
})
