/*
 * Draws a chapter as a card with two faces: one large button that plays or downloads it, or the
 * progress of a running download with a button to cancel. The progress comes from the shared list
 * of downloads and not from the card's own state, so a download that began before the card was
 * mounted shows as well. The press is left to the parent, while cancelling goes straight to
 * chapterDownloads.
 */
import { useState, useSyncExternalStore } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { LinearGradient } from 'expo-linear-gradient'

import { AppText } from '#/components/AppText'
import { IconButton } from '#/components/IconButton'
import { Photo } from '#/components/Photo'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { files } from '#/platform/files'
import { formatSizeUnits } from '#/shell/pumps'
import { Colors } from '#/shell/theme'

import { cancelDownload, onProgress, type Progress, progressOf } from './chapterDownloads'
import { type Chapter, type Tutorial } from './chapters'
import { Progressbar } from './Progressbar'

interface Props {
  tutorial: Tutorial
  chapter: Chapter
  /**
   * The height is a minimum, so a long title or the progress can make the card taller.
   */
  size: Pick<ViewStyle, 'width' | 'minHeight'>
  onPress: () => void
}

const shade = (opacity: number) => `rgba(0, 0, 0, ${opacity})`

export function ChapterCard({ tutorial, chapter, size, onPress }: Props) {
  // React compares the snapshots by identity. downloadChapter puts a new progress object in place
  // at each report; if it changed the old one instead, the card would not render again. Undefined
  // means that no download of this chapter is running.
  const progress = useSyncExternalStore(onProgress, () => progressOf(tutorial, chapter))
  // Once set, it stays so while the card is mounted, and the cover's address isn't tried again.
  const [isCoverUnreachable, setCoverUnreachable] = useState(false)
  const { chaptersId, title, cover, localImageDir } = chapter.first
  const action = chapter.isDownloaded ? 'play' : 'download'
  // The image on the phone steps in when there is no cover address or it failed to load, provided
  // that the row has a path for it.
  const usesFile = (!cover || isCoverUnreachable) && localImageDir !== ''
  const heading = (
    <AppText font="bold_18" style={styles.text}>
      {title}
    </AppText>
  )

  // The large button is absent during a download, so the cancel button isn't nested in another one
  // and a press on the card can't ask for the same chapter twice.
  return (
    <View style={[styles.card, size]}>
      <Photo
        source={usesFile ? files.addressOf(localImageDir) : cover}
        onError={() => setCoverUnreachable(true)}
      />
      <LinearGradient
        colors={progress ? [shade(0.6), shade(0.8)] : [shade(0), shade(0.7)]}
        locations={[0.15, 1]}
        style={StyleSheet.absoluteFill}
      />
      {progress ? (
        <View style={styles.content}>
          <Downloading {...progress} />
          {heading}
          <IconButton
            name="cross"
            size={24}
            label={t('accessibility_labels.close_icon')}
            onPress={() => cancelDownload(tutorial, chapter)}
            style={styles.close}
          />
        </View>
      ) : (
        <Touchable
          testID={`${action}-${chaptersId}`}
          aria-label={`${t(`ble_quick_start.${action}`)}: ${title}`}
          onPress={onPress}
          style={styles.content}
        >
          <View style={styles.middle}>
            <View style={[styles.disc, chapter.isDownloaded && styles.playDisc]}>
              <Icon name={action} size={26} color={Colors.rgb_000000} />
            </View>
          </View>
          {heading}
        </Touchable>
      )}
    </View>
  )
}

/**
 * Until the first video reports, expected is 0, and the check keeps 0/0 from giving NaN. The bar
 * can also move back: 3 of 4 megabytes is 0.75, and when another video adds 8 to the total, 3 of
 * 12 is 0.25.
 */
function Downloading({ received, expected }: Progress) {
  return (
    <View style={[styles.middle, styles.belowClose]}>
      <AppText font="regular_14" style={styles.text}>
        {t('articles.downloading')}
      </AppText>
      <Progressbar progress={expected > 0 ? received / expected : 0} />
      <AppText font="regular_14" style={styles.text}>
        {`${formatSizeUnits(received)}/${formatSizeUnits(expected)}`}
      </AppText>
    </View>
  )
}

/**
 * The cancel button is positioned absolutely and takes no room, so belowClose adds the space that
 * keeps the progress clear of it.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 20, overflow: 'hidden', backgroundColor: '#55524c' },
  content: { flexGrow: 1, gap: 4, paddingHorizontal: 14, paddingVertical: 12 },
  middle: { flexGrow: 1, gap: 4, alignItems: 'center', justifyContent: 'center' },
  belowClose: { paddingTop: 20 },
  disc: { padding: 13, borderRadius: 26, backgroundColor: 'rgba(255, 255, 255, 0.9)' },
  playDisc: { backgroundColor: Colors.rgb_fecd00 },
  text: { color: Colors.rgb_FFFFFF, textShadowColor: shade(0.6), textShadowRadius: 4 },
  close: { position: 'absolute', top: 0, end: 0 },
})
