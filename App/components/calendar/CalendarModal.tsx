import { type ReactNode } from 'react'
import { Modal, ScrollView, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Backdrop } from '#/components/dialog'
import { Colors } from '#/shell/theme'

interface Props {
  /** The system's way back. Without it only the buttons lead out. */
  onDismiss?: () => void
  /** Keeps its place under what scrolls. */
  buttons: ReactNode
  children: ReactNode
}

/** The card on which dates and times are chosen, over the darkened screen. */
export function CalendarModal({ onDismiss, buttons, children }: Props) {
  const { isDark, surface } = useAppearance()
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={() => onDismiss?.()}
    >
      <Backdrop isDark={isDark}>
        <View style={[styles.card, { backgroundColor: surface }]}>
          <ScrollView style={styles.content}>{children}</ScrollView>
          {buttons}
        </View>
      </Backdrop>
    </Modal>
  )
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', flexShrink: 1, marginHorizontal: 8, borderRadius: 20 },
  /** A browser gives it the focus at first, which nobody has to see. */
  content: {
    flexGrow: 0,
    flexShrink: 1,
    paddingTop: 8,
    outlineStyle: 'solid',
    outlineColor: Colors.transparent,
  },
})
