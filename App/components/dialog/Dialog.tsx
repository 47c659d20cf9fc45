/*
 * Puts a message box together from one set of props: `Overlay` gives the window,
 * `ScrollingContent` holds texts, field and children, and the buttons stand below it, so they
 * don't scroll away with a long text. The only state is whether the field hides its input.
 * Visibility belongs to the caller, so every handler has to change the caller's own state to close
 * the box.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { isCramped } from '#/components/fontScale'

import { DialogButtons } from './DialogButtons'
import { DialogContent } from './DialogContent'
import { DialogField } from './DialogField'
import { DialogStyles } from './DialogStyles'
import { appName } from './NoticeCard'
import { Overlay } from './Overlay'
import { ScrollingContent } from './ScrollingContent'
import { type DialogProps } from './types'

/**
 * The app's one message box: it tells, asks, or takes one line of text. The caller decides when it
 * shows and what each button does; it never closes by itself.
 */
export function Dialog({ children, ...props }: DialogProps & { children?: ReactNode }) {
  const { visible = true, cancelable = false, onDismiss, title, feedbackTitle } = props
  const { surface } = useAppearance()
  // Reads the prop on the first render only; after that the field's own switch decides.
  const [isSecure, setSecure] = useState(props.secureTextEntry ?? false)
  // Without `cancelable`, a press beside the box has no handler. The way back still has one if the
  // caller gives `onBack`, which goes before this.
  const dismiss = cancelable ? onDismiss : undefined
  // With a second answer or a field to fill in, closing isn't the same as pressing positive, so
  // `notice` gets no `close`.
  const hasOneButton = !props.negative && !props.neutral && !props.placeholder

  return (
    <Overlay
      visible={visible}
      animationType="none"
      label={title || feedbackTitle || props.message || appName}
      onBack={props.onBack ?? dismiss}
      onPressBeside={dismiss}
      comesByItself={props.comesByItself}
      notice={{
        about: props.message || title || appName,
        close: hasOneButton ? props.positiveOnPress : undefined,
      }}
    >
      <View
        style={[
          DialogStyles.dialogView,
          boxShape(props),
          styles.box,
          isCramped() && styles.wide,
          { backgroundColor: surface },
        ]}
      >
        <ScrollingContent endsInField={Boolean(props.placeholder)}>
          <DialogContent {...props} />
          {props.placeholder && (
            <DialogField {...props} isSecure={isSecure} onSecureChange={setSecure} />
          )}
          {children}
        </ScrollingContent>
        <DialogButtons {...props} />
      </View>
    </Overlay>
  )
}

/**
 * `buttonStyle` goes before `notifStyle`, and with neither the box keeps the shape of
 * `dialogView`. On a cramped screen `wide` comes later in the list and wins: a margin of 70
 * becomes 12, while the corners stay round.
 */
function boxShape({ buttonStyle, notifStyle, isFeedback }: DialogProps) {
  if (buttonStyle) return [styles.rounded, { marginHorizontal: isFeedback ? 70 : 25 }]
  if (notifStyle) return [styles.rounded, { marginHorizontal: isFeedback ? 60 : 35 }]
  return undefined
}

const styles = StyleSheet.create({
  /** No higher than the screen: then the content scrolls. */
  box: { flexShrink: 1 },
  wide: { marginHorizontal: 12, paddingHorizontal: 16 },
  rounded: { paddingTop: 15, paddingBottom: 15, paddingHorizontal: 15, borderRadius: 35 },
})
