import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { LogoDrawing } from '#/components/AppIcon'
import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Fonts } from '#/shell/theme'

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
          <AppText role="heading" style={styles.title}>
            {appName}
          </AppText>
          <AppText style={styles.message}>{message}</AppText>
        </View>
      </ScrollingContent>
      <View style={styles.buttons}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { marginBottom: 10 },
  texts: { alignItems: 'center' },
  card: { flexShrink: 1, width: '90%', paddingTop: 20, borderRadius: 8 },
  title: { ...Fonts.style.bold_18, marginVertical: 20, textAlign: 'center' },
  message: { ...Fonts.style.regular_16, marginHorizontal: 20, textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', padding: 4 },
})
