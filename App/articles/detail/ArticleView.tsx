/*
 * Lays out an article: video or cover on top, then title and abstract, then the HTML body in a web
 * view. Missing parts are left out, so an article with only an abstract is still readable. The
 * body waits for the page font, and its page is built from the app's colours, direction and font
 * size. Links pressed in it are handed up through `onLink` and never load in place.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { capForWholeWords, fontScaleCap } from '#/components/fontScale'
import { Photo } from '#/components/Photo'
import { usePageFont } from '#/components/usePageFont'
import { isRtl, t } from '#/i18n'
import { isWebAddress, WebView } from '#/platform/webView'
import { Fonts, Metrics, scale, verticalScale } from '#/shell/theme'
import { type ArticleDetail } from '#/state/serverRecords'

import { bodyPage, inlineVideoAddress } from '../articleRules'

interface Props {
  article: ArticleDetail
  onLink: (url: string) => void
}

/**
 * Used both as the padding of the texts and in the width left for the title, so the two can't
 * drift apart.
 */
const margin = 20

export function ArticleView({ article, onLink }: Props) {
  const { title = '', abstract, content } = article
  const { accent } = useAppearance()
  // Limits how far the system's font scale may enlarge this title, reckoned from the screen's
  // width less a margin on each side.
  const titleCap = capForWholeWords(title, Fonts.size.s32, Metrics.screenWidth - 2 * margin)
  return (
    <View style={styles.page}>
      <Media {...article} />
      <View style={styles.texts}>
        {title !== '' && (
          <AppText
            role="heading"
            font="bold_32"
            maxFontSizeMultiplier={titleCap}
            style={styles.title}
          >
            {title}
          </AppText>
        )}
        <View style={[styles.accent, { backgroundColor: accent }]} />
        {abstract ? <AppText font="bold_17">{abstract}</AppText> : null}
      </View>
      {content ? <Body content={content} label={title} onLink={onLink} /> : null}
    </View>
  )
}

/** The cover also stands in for a video that can't be loaded. */
function Media({ type, videoUrl, cover }: ArticleDetail) {
  // Once set, the cover stays for as long as this view is mounted. Loading the article view anew
  // tries the video again.
  const [hasVideoFailed, setVideoFailed] = useState(false)
  return (
    <View style={styles.media}>
      {type === 'video' && videoUrl && isWebAddress(videoUrl) && !hasVideoFailed ? (
        <WebView
          source={{ uri: inlineVideoAddress(videoUrl) }}
          label={t('accessibility_labels.video')}
          drawsInSoftware
          onError={() => setVideoFailed(true)}
        />
      ) : (
        <Photo source={cover} contentFit="contain" transition={200} />
      )}
    </View>
  )
}

/**
 * The body in a web view that is as tall as its content, so that the screen around it does the
 * scrolling.
 */
function Body(props: { content: string; label: string; onLink: (url: string) => void }) {
  const { text: color, surface: background } = useAppearance()
  const { fontScale } = useWindowDimensions()
  const fontFace = usePageFont()
  // The page's font rule is still undefined. Drawing now would lay out the text without it.
  if (fontFace === undefined) return null
  // The page gets its size in pixels, so the system's font scale is worked in here, up to the
  // app's cap for text. With a cap of 2, for example, a scale of 3 would double the size and not
  // triple it.
  const fontSize = Fonts.size.s17 * Math.min(fontScale, fontScaleCap.text)
  const look = { color, background, isRtl: isRtl(), fontSize, fontFace }
  return (
    <WebView
      source={{ html: bodyPage(props.content, look) }}
      label={props.label}
      fitsContent
      onRequest={({ url, isPressed }) => {
        // The press is reported, yet the answer below is still false: the address opens elsewhere
        // and the article stays.
        if (isPressed) props.onLink(url)
        // Frames load without asking. Nothing else may take the article's place.
        return false
      }}
      style={styles.body}
    />
  )
}

/**
 * The 64 at the top of the page leaves room for the bar, whose 48 high buttons start 10 from the
 * edge and so end at 58.
 */
const styles = StyleSheet.create({
  /** The bar that floats above would cover the top of a picture or a video's own buttons. */
  page: { paddingTop: 64, paddingBottom: 24 },
  media: { height: verticalScale(260) },
  texts: { gap: 14, paddingTop: 12, paddingHorizontal: margin },
  title: { lineHeight: 37 },
  accent: { width: scale(60), height: verticalScale(5), borderRadius: 3 },
  body: { marginHorizontal: 15 },
})
