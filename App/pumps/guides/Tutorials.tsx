import { useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'
import { bestEffort } from '#/storage/failure'

import { ChapterCard } from './ChapterCard'
import { downloadChapter, saveChapterRows } from './chapterDownloads'
import { type Chapter, openingParameters } from './chapters'
import { useChapters } from './useChapters'

interface Props {
  modelKey: string
  /** As the pump is registered. */
  deviceName: string
}

/** The video tutorials of a model: a press downloads a chapter, the next one plays it. */
export function Tutorials({ modelKey, deviceName }: Props) {
  const navigation = useAppNavigation()
  const window = useWindowDimensions()
  const locale = useAppSelector(({ user }) => user.userLocale) ?? 'en_INT'
  const tutorial = { pumpName: modelKey, locale }
  const chapters = useChapters(tutorial)
  // A card is taller while it downloads. If it shrank afterwards, the rows below would move up to the finger.
  const [height, setHeight] = useState(0)
  const size = { width: Math.max(window.width - 150, 230), minHeight: window.height / 5 }

  async function initDownload(chapter: Chapter) {
    const { chaptersId } = chapter.first
    if (chapter.isDownloaded) {
      logInBackground(Constants.VIDEO_TUTORIALS, openingParameters(deviceName, chaptersId))
      // The videos outlast their rows, which go when another account signs in.
      await bestEffort(saveChapterRows(tutorial, chapter))
      navigation.navigate('BleQuickStartScreen', { name: modelKey, locale, chaptersId })
    } else if ((await downloadChapter(tutorial, chapter)) === 'failed') {
      ToastMessage(t('ble_quick_start.download_failed'))
    }
  }

  if (chapters.length === 0) return null
  return (
    <View style={styles.section}>
      <AppText role="heading" font="bold_18" style={styles.title}>
        {t('bluetooth.tutorial_videos')}
      </AppText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[styles.row, { minHeight: height }]}
        onContentSizeChange={(_width, shown) => setHeight(shown)}
      >
        {chapters.map((chapter) => (
          <ChapterCard
            key={chapter.first.chaptersId}
            tutorial={tutorial}
            chapter={chapter}
            size={size}
            onPress={() => void initDownload(chapter)}
          />
        ))}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  title: { paddingHorizontal: 16 },
  row: { gap: 12, paddingHorizontal: 16 },
})
