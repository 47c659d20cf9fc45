import { useState } from 'react'
import { Modal, ScrollView, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Colors } from '#/shell/theme'

import { Backdrop } from './Backdrop'
import { DialogButtons } from './DialogButtons'
import { DialogContent } from './DialogContent'
import { DialogField } from './DialogField'
import { DialogStyles } from './DialogStyles'
import { type DialogProps } from './types'

/**
 * The app's one message box: it tells, asks, or takes one line of text. The caller decides when it
 * shows and what each button does; it never closes by itself.
 */
export function Dialog(props: DialogProps) {
  const { visible = true, cancelable = false, onDismiss, title, feedbackTitle } = props
  const { isDark, surface } = useAppearance()
  const [isSecure, setSecure] = useState(props.secureTextEntry ?? false)
  const dismiss = cancelable ? onDismiss : undefined

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      visible={visible}
      onRequestClose={() => dismiss?.()}
      aria-label={title ?? feedbackTitle}
    >
      <Backdrop isDark={isDark} onPress={dismiss}>
        <View
          style={[
            DialogStyles.dialogView,
            boxShape(props),
            styles.box,
            { backgroundColor: surface },
          ]}
        >
          <ScrollView style={styles.content} keyboardShouldPersistTaps="handled">
            <DialogContent {...props} />
            {props.placeholder && (
              <DialogField {...props} isSecure={isSecure} onSecureChange={setSecure} />
            )}
          </ScrollView>
          <DialogButtons {...props} />
        </View>
      </Backdrop>
    </Modal>
  )
}

function boxShape({ buttonStyle, notifStyle, isFeedback }: DialogProps) {
  if (buttonStyle) return [styles.rounded, { marginHorizontal: isFeedback ? 70 : 25 }]
  if (notifStyle) return [styles.rounded, { marginHorizontal: isFeedback ? 60 : 35 }]
  return undefined
}

const styles = StyleSheet.create({
  /** As high as its content, and no higher than the screen: then the content scrolls. */
  box: { flexShrink: 1 },
  /** A browser gives it the focus at first, which nobody has to see. */
  content: {
    flexGrow: 0,
    flexShrink: 1,
    outlineStyle: 'solid',
    outlineColor: Colors.transparent,
  },
  rounded: { paddingTop: 15, paddingBottom: 15, paddingHorizontal: 15, borderRadius: 35 },
})
