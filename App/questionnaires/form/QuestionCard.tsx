/*
 * Draws the card around one question: a numbered badge and the title in a row, with whatever the
 * caller passes as children beneath. It holds no state and knows nothing of the answer.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { fontScaleCap } from '#/components/fontScale'
import { Colors } from '#/shell/theme'

interface Props {
  /**
   * Shown as given, so a caller that counts positions from 0 has to add 1.
   */
  number: number
  title: string
  isRequired?: boolean
  /** The means to answer. */
  children: ReactNode
}

export function QuestionCard({ number, title, isRequired, children }: Props) {
  const { raised, pick } = useAppearance()
  const badgeColor = pick(Colors.rgb_ededed, Colors.rgb_373838)
  return (
    <View style={[styles.card, { backgroundColor: raised }]}>
      <View style={styles.question}>
        <View style={[styles.badge, { backgroundColor: badgeColor }]}>
          <AppText font="bold_14" maxFontSizeMultiplier={fontScaleCap.button}>
            {number}
          </AppText>
        </View>
        <AppText role="heading" font="bold_16" style={styles.title}>
          {title}
          {isRequired && <AppText color="accentText">*</AppText>}
        </AppText>
      </View>
      {children}
    </View>
  )
}

/**
 * The badge has a fixed size with a radius of half its width, which makes it a circle; that is why
 * its number's font scaling is capped. The title takes the rest of the row, so long questions
 * wrap.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 12, borderRadius: 16 },
  question: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  badge: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
  },
  title: { flex: 1 },
})
