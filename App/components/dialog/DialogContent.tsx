/*
 * Shows what a dialog has to say, from top to bottom: pictures, titles, invite code, message, the
 * note on deleting an account and the paragraph with a link. Each part depends on its own props,
 * so a dialog may combine them freely. The theme's text colour is read once and handed down, which
 * keeps all the texts alike.
 */
import { Image, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { AppIcon } from '#/components/AppIcon'
import { capForWholeWords } from '#/components/fontScale'
import { Fonts, Metrics } from '#/shell/theme'

import { DialogStyles } from './DialogStyles'
import { BadgeDrawing, NoticeDrawing, OfflineDrawing } from './drawings'
import { type HtmlMessage as HtmlMessageView } from './HtmlMessage'
import { LinkParagraph } from './LinkParagraph'
import { type DialogContentProps } from './types'

export function DialogContent(props: DialogContentProps) {
  // `title` and `feedbackTitle` don't exclude each other: with both given, both are drawn as
  // headings.
  const { title, feedbackTitle, invite_code: code, deleteAccountMessage, isHTML } = props
  const { text: color } = useAppearance()
  return (
    <>
      <DialogPictures {...props} />
      {title && (
        <AppText
          role="heading"
          maxFontSizeMultiplier={titleCap(title)}
          style={[DialogStyles.title, styles.centred, isHTML && styles.aboveHtml, { color }]}
        >
          {title}
        </AppText>
      )}
      {feedbackTitle && (
        <View style={DialogStyles.feedback_view_container}>
          <AppText
            role="heading"
            maxFontSizeMultiplier={titleCap(feedbackTitle)}
            style={[DialogStyles.feedback_title, { color }]}
          >
            {feedbackTitle}
          </AppText>
        </View>
      )}
      {code && (
        <AppText
          selectable
          maxFontSizeMultiplier={1.1}
          style={[DialogStyles.invite_code, styles.centred, { color }]}
        >
          {code}
        </AppText>
      )}
      <Message {...props} color={color} />
      {deleteAccountMessage && (
        <AppText style={[DialogStyles.delAccountMessage, { color }]}>
          {deleteAccountMessage}
        </AppText>
      )}
      <LinkParagraph {...props} color={color} />
    </>
  )
}

/** A title has about this much of the screen's width where the font is large. */
const titleWidth = Metrics.screenWidth * 0.82

/**
 * Limits how far the system's font size may enlarge a title, by its words, its size and the width
 * it has. That width is worked out once, when the module loads: a screen 400 wide gives 328.
 */
const titleCap = (title: string) => capForWholeWords(title, Fonts.size.s18, titleWidth)

/**
 * The pictures are independent, so several flags show several pictures. Only the app's icon and
 * the badge share a place, and there `isAppIcon` wins when both are set.
 */
function DialogPictures(props: DialogContentProps) {
  const { imageURL, isIcon, isAppIcon, isFancyIcon, appIconStyle, isOffine } = props
  return (
    <>
      {imageURL && <Image source={imageURL} style={styles.picture} />}
      {isIcon && (
        <View style={styles.picture}>
          <NoticeDrawing />
        </View>
      )}
      {(isAppIcon || isFancyIcon) && (
        <View style={[DialogStyles.appIcon_style, appIconStyle]}>
          {isAppIcon ? <AppIcon size={70} /> : <BadgeDrawing size={70} />}
        </View>
      )}
      {isOffine && (
        <View style={styles.picture}>
          <OfflineDrawing />
        </View>
      )}
    </>
  )
}

/**
 * Takes one of three ways: nothing for a missing or empty message, the HTML view for `isHTML`,
 * plain text otherwise. `messageStyle` applies to plain text only.
 */
function Message(props: DialogContentProps & { color: string }) {
  const { message, isHTML, messageStyle, color } = props
  if (!message) return null
  if (isHTML) {
    // Few dialogs need it and it is large, so it is loaded with the first one that does.
    // eslint-disable-next-line @typescript-eslint/no-require-imports
    const { HtmlMessage } = require('./HtmlMessage') as { HtmlMessage: typeof HtmlMessageView }
    // Later calls of `require` return the same module, so the component stays the same between
    // renders and isn't mounted anew.
    return (
      <View style={DialogStyles.scrollViewStyle}>
        <HtmlMessage html={message} color={color} />
      </View>
    )
  }
  // The colour stands last, so `messageStyle` can change the look of the text but not its colour.
  return <AppText style={[DialogStyles.message, messageStyle, { color }]}>{message}</AppText>
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginBottom: 20 },
  centred: { textAlign: 'center' },
  aboveHtml: { marginBottom: 15 },
})
