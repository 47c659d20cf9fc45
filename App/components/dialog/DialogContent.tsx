import { Image, StyleSheet, Text, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppIcon } from '#/components/AppIcon'
import { fontScaleCap } from '#/components/fontScale'

import { DialogStyles } from './DialogStyles'
import { BadgeDrawing, NoticeDrawing, OfflineDrawing } from './drawings'
import { type HtmlMessage as HtmlMessageView } from './HtmlMessage'
import { LinkParagraph } from './LinkParagraph'
import { type DialogContentProps } from './types'

export function DialogContent(props: DialogContentProps) {
  const { title, feedbackTitle, invite_code: code, deleteAccountMessage, isHTML } = props
  const { text: color } = useAppearance()
  const textProps = { maxFontSizeMultiplier: fontScaleCap.text }
  return (
    <>
      <DialogPictures {...props} />
      {title && (
        <Text
          {...textProps}
          role="heading"
          style={[DialogStyles.title, styles.centred, isHTML && styles.aboveHtml, { color }]}
        >
          {title}
        </Text>
      )}
      {feedbackTitle && (
        <View style={DialogStyles.feedback_view_container}>
          <Text {...textProps} role="heading" style={[DialogStyles.feedback_title, { color }]}>
            {feedbackTitle}
          </Text>
        </View>
      )}
      {code && (
        <Text
          {...textProps}
          selectable
          style={[DialogStyles.invite_code, styles.centred, { color }]}
        >
          {code}
        </Text>
      )}
      <Message {...props} color={color} />
      {deleteAccountMessage && (
        <Text {...textProps} style={[DialogStyles.delAccountMessage, { color }]}>
          {deleteAccountMessage}
        </Text>
      )}
      <LinkParagraph {...props} color={color} />
    </>
  )
}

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

function Message(props: DialogContentProps & { color: string }) {
  const { message, isHTML, messageStyle, color } = props
  if (!message) return null
  if (isHTML) {
    // Few dialogs need it and it is large, so it is loaded with the first one that does.
    // eslint-disable-next-line @typescript-eslint/no-require-imports
    const { HtmlMessage } = require('./HtmlMessage') as { HtmlMessage: typeof HtmlMessageView }
    return (
      <View style={DialogStyles.scrollViewStyle}>
        <HtmlMessage html={message} color={color} />
      </View>
    )
  }
  return (
    <Text
      maxFontSizeMultiplier={fontScaleCap.text}
      style={[DialogStyles.message, messageStyle, { color }]}
    >
      {message}
    </Text>
  )
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginBottom: 20 },
  centred: { textAlign: 'center' },
  aboveHtml: { marginBottom: 15 },
})
