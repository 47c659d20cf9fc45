import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Overlay, ScrollingContent } from '#/components/dialog'
import { t } from '#/i18n'

import { CalendarButtons, type CalendarButtonsProps } from './CalendarButtons'

interface Props extends CalendarButtonsProps {
  /** Whether the system's way back calls `onDismiss`. Otherwise only the buttons lead out. */
  cancelable?: boolean
  onDismiss?: () => void
  children: ReactNode
}

/** The card on which dates and times are chosen, over the darkened screen. */
export function CalendarModal({ cancelable = false, onDismiss, children, ...buttons }: Props) {
  const { surface } = useAppearance()
  return (
    <Overlay
      label={t('accessibility_labels.calendar_label')}
      onBack={cancelable ? onDismiss : undefined}
    >
      <View style={[styles.card, { backgroundColor: surface }]}>
        <ScrollingContent style={styles.content}>{children}</ScrollingContent>
        <CalendarButtons {...buttons} />
      </View>
    </Overlay>
  )
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', flexShrink: 1, marginHorizontal: 8, borderRadius: 20 },
  content: { paddingTop: 8 },
})
