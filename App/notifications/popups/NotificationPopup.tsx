/*
 * Draws a question over the app with two or three answers and leaves their effect to the caller.
 * It keeps no state and doesn't hide itself: it stays until the caller stops rendering it. The
 * question sits in the scrolling part and the buttons below it, outside that part.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Overlay, ScrollingContent } from '#/components/dialog'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'

import { PromptButton } from '../PromptButton'

interface Props {
  title: string
  /** The title of the yes button. */
  message: string
  /**
   * The title of the second button, which calls onClose just as the way back does.
   */
  remindMessage: string
  /** The title of a third button. */
  neverShow?: string
  onPressYes: () => void
  /** Remind me later, and the system's way back. */
  onClose: () => void
  /**
   * Belongs together with neverShow, whose text alone decides whether the third button is drawn.
   */
  onNeverShow?: () => void
}

/** A question that the app asks by itself. */
export function NotificationPopup(props: Props) {
  const { title, message, remindMessage, neverShow, onPressYes, onClose, onNeverShow } = props
  const { surface } = useAppearance()
  return (
    <Overlay label={title} comesByItself onBack={onClose}>
      <View style={[styles.card, { backgroundColor: surface }]}>
        <ScrollingContent style={styles.question}>
          <AppText role="heading" font="bold_18" align="center">
            {title}
          </AppText>
        </ScrollingContent>
        <PromptButton title={message} onPress={onPressYes} />
        <PromptButton title={remindMessage} onPress={onClose} isSecond />
        {neverShow && (
          <Touchable onPress={onNeverShow} style={styles.never}>
            <AppText
              font="bold_14"
              color="secondaryText"
              align="center"
              maxFontSizeMultiplier={fontScaleCap.button}
            >
              {neverShow}
            </AppText>
          </Touchable>
        )}
      </View>
    </Overlay>
  )
}

/**
 * The card may shrink below the height of its content, which matters for a long question in a
 * large font.
 */
const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    alignSelf: 'stretch',
    gap: 12,
    marginHorizontal: 20,
    padding: 20,
    borderRadius: 20,
  },
  question: { marginTop: 8, marginBottom: 12 },
  never: { minHeight: 48, justifyContent: 'center' },
})
