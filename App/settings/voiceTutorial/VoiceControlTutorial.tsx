/*
 * Builds one page for each tutorial step and shows them in the swipeable pager, between a fixed
 * title and a close button. Nothing is saved or counted: closing goes back from whichever page is
 * showing.
 */
import { StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { VoiceTutorialPicture, voiceTutorialSteps } from '#/Images/voiceTutorial'
import { useAppNavigation } from '#/shell/navigation'
import { Colors, Metrics } from '#/shell/theme'

import { CustomViewPager } from './CustomViewPager'

/** Explains in seven pages how to set up a voice shortcut. */
export function VoiceControlTutorial() {
  const { goBack } = useAppNavigation()
  // The step number selects both picture and text, so step 3 needs
  // `vip_pack.tutorial_instruction3`. These texts become the pager's keys and must differ from
  // each other. Only the first page has a heading. A picture takes two fifths of the screen
  // height, for example 320 of 800.
  const pages = voiceTutorialSteps.map((step) => ({
    heading: step === 1 ? t('vip_pack.tutorial_title1') : undefined,
    image: <VoiceTutorialPicture step={step} height={(Metrics.screenHeight * 2) / 5} />,
    title: t(`vip_pack.tutorial_instruction${step}`),
  }))
  return (
    <Screen
      name="voice_control_tutorial_screen"
      header={
        <AppText
          role="heading"
          font="bold_17"
          color="secondaryText"
          align="center"
          style={styles.title}
        >
          {t('vip_pack.voice_control')}
        </AppText>
      }
      footer={
        <Button title={t('generic.close').toUpperCase()} onPress={goBack} style={styles.close} />
      }
      scrollProps={{ showsVerticalScrollIndicator: false, bounces: false }}
      contentStyle={styles.content}
    >
      <CustomViewPager data={pages} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  title: { padding: 14 },
  content: { justifyContent: 'center' },
  close: {
    marginVertical: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: Colors.rgb_d8d8d8,
    backgroundColor: Colors.white,
  },
})
