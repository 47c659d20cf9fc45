/*
 * Plays the scenes of one tutorial chapter from the rows and video files on the phone. The route's
 * parameters select the rows, useStored reads them, inSceneOrder arranges them, and the pager
 * makes a page of each. A failed read offers a retry, and a read that finds no rows gives a
 * message instead of the pager.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { IconButton } from '#/components/IconButton'
import { SliderIndicator } from '#/components/pageIndicator'
import { Pager } from '#/components/pager'
import { Screen, StateView } from '#/components/screen'
import { useStored } from '#/components/useStored'
import { t } from '#/i18n'
import { files } from '#/platform/files'
import { LoopingVideo } from '#/platform/video'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { type TutorialsSchema } from '#/storage/records'
import { getStoredTutorials } from '#/storage/tutorialsStore'

import { inSceneOrder, withoutTags } from './chapters'

/**
 * The pager gets the same interval for each scene, whatever the length of its video.
 */
const sceneDuration = 7000

/** Plays one downloaded chapter of a tutorial, scene by scene. */
export function BleQuickStartScreen() {
  // The route has to be opened with parameters: only the name has a default, not the set as a
  // whole.
  const { name = '', locale, chaptersId } = useAppRoute<'BleQuickStartScreen'>().params
  const navigation = useAppNavigation()
  const { text, accent, disabled } = useAppearance()
  // The name is the model key and not the name the pump is registered under. Tutorials saves the
  // chapter's rows with the same key and locale before it navigates here, so a change to one side
  // would leave this selection without rows.
  const selection = { pumpName: name, locale, chaptersId }
  const stored = useStored(['TutorialsSchema'], selection, async () =>
    inSceneOrder(await getStoredTutorials(selection)),
  )
  // Undefined means that there is no result yet, and an empty list that nothing is stored. The two
  // must stay apart, or the message about a missing download would flash up while the rows are
  // being read.
  const tutorials = stored.value

  // The first scene's title stands for the whole chapter; without rows a general title takes its
  // place.
  const header = (
    <View style={styles.header}>
      <AppText role="heading" font="bold_22" style={styles.title}>
        {tutorials?.[0]?.title ?? t('ble_quick_start.title')}
      </AppText>
      <IconButton
        name="cross"
        color={text}
        label={t('accessibility_labels.close_icon')}
        onPress={navigation.goBack}
      />
    </View>
  )

  // Pages are keyed by localDir, so the scenes of a chapter need different ones.
  return (
    <Screen name="ble_quick_start_screen" header={header} scrollProps={{ tabIndex: 0 }}>
      {stored.hasFailed && <StateView state="failed" onRetry={stored.readAgain} />}
      {tutorials?.length === 0 && (
        <StateView state="empty" message={t('ble_quick_start.not_downloaded')} />
      )}
      {tutorials && tutorials.length > 0 && (
        <Pager
          pages={tutorials}
          keyOf={({ localDir }) => localDir}
          interval={sceneDuration}
          renderPage={(scene, isShown) => <Scene scene={scene} isShown={isShown} />}
          renderDots={(activeSlide) => (
            <SliderIndicator
              itemCount={tutorials.length}
              currentIndex={activeSlide}
              indicatorContainerStyle={styles.dots}
              indicatorStyle={styles.dot}
              indicatorActiveWidth={20}
              indicatorActiveColor={accent}
              indicatorInActiveColor={disabled}
            />
          )}
        />
      )}
    </Screen>
  )
}

/** Only the scene in view has a player: phones can decode few videos at once. */
function Scene({ scene, isShown }: { scene: TutorialsSchema; isShown: boolean }) {
  const { accent, inset } = useAppearance()
  // The video's area has a height of its own, 544 in a window of 800, so the page keeps its layout
  // while no player is mounted in it.
  const height = useWindowDimensions().height * 0.68
  return (
    <View style={styles.scene}>
      <View style={styles.words}>
        <View style={[styles.bar, { backgroundColor: accent }]} />
        <AppText font="regular_18">{withoutTags(scene.content)}</AppText>
      </View>
      <View aria-hidden style={{ height, backgroundColor: inset }}>
        {isShown && <LoopingVideo address={files.addressOf(scene.localDir)} style={styles.video} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: 20,
    paddingEnd: 8,
    paddingVertical: 8,
  },
  title: { flex: 1 },
  scene: { flexGrow: 1, justifyContent: 'space-between' },
  words: { gap: 12, paddingHorizontal: 20, paddingBottom: 20 },
  bar: { width: 48, height: 4, borderRadius: 2 },
  video: { width: '100%', height: '100%' },
  dots: { paddingVertical: 20 },
  dot: { width: 8, height: 8, marginStart: 4, marginEnd: 4 },
})
