/*
 * Draws a card with the logo, the app's name and a message, above the buttons that the caller
 * passes as children. Only the texts scroll: the buttons stand outside `ScrollingContent` and stay
 * in reach however long the message is. The card opens no window itself, so
 * `NoInternetConnectionView` wraps it in an `Overlay`.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { LogoDrawing } from '#/components/AppIcon'
import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'

import { ScrollingContent } from './ScrollingContent'

export const appName = 'Ridare Dizivi'

interface Props {
  message: string
  /** The ways out. */
  children: ReactNode
}

/** What keeps the app from going on, said in its own name. */
export function NoticeCard({ message, children }: Props) {
  const { surface } = useAppearance()
  return (
    <View style={[styles.card, { backgroundColor: surface }]}>
      <ScrollingContent style={styles.content}>
        <View style={styles.texts}>
          <LogoDrawing size={40} color="#ffc000" />
          <AppText role="heading" font="bold_18" align="center" style={styles.title}>
            {appName}
          </AppText>
          <AppText align="center" style={styles.message}>
            {message}
          </AppText>
        </View>
      </ScrollingContent>
      <View style={styles.buttons}>{children}</View>
    </View>
  )
}

/**
 * `card` has to shrink, or a long message would push it past the screen instead of scrolling.
 * `buttons` wraps long titles onto a second row.
 */
const styles = StyleSheet.create({
  content: { marginBottom: 10 },
  texts: { alignItems: 'center' },
  card: { flexShrink: 1, width: '90%', paddingTop: 20, borderRadius: 8 },
  title: { marginVertical: 20 },
  message: { marginHorizontal: 20 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', padding: 4 },
})
