/*
 * Draws one block of the settings: a heading, a description and a card around the children it is
 * given. It keeps no state and leaves the contents of the card to its caller.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { capForWholeWords } from '#/components/fontScale'
import { Fonts, Metrics } from '#/shell/theme'

interface Props {
  heading: string
  /**
   * An empty string leaves out the line and the gap above it.
   */
  description: string
  children: ReactNode
}

/** A heading above a card of switches. */
export function Section({ heading, description, children }: Props) {
  // Not `raised`: in the dark theme the address fields have that colour.
  const { surface, line, pick } = useAppearance()
  // The 40 taken off the screen's width is the room beside the heading: 16 on each side from the
  // notifications screen's padding and 4 on each side from `head`. If either changes, this number
  // has to follow.
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <AppText
          role="heading"
          font="bold_18"
          maxFontSizeMultiplier={capForWholeWords(
            heading,
            Fonts.size.s18,
            Metrics.screenWidth - 40,
          )}
        >
          {heading}
        </AppText>
        {description !== '' && (
          <AppText font="regular_14" color="secondaryText">
            {description}
          </AppText>
        )}
      </View>
      <View style={[styles.card, { backgroundColor: surface, borderColor: pick(surface, line) }]}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 10 },
  head: { gap: 4, paddingHorizontal: 4 },
  card: { paddingVertical: 6, paddingHorizontal: 15, borderWidth: 1, borderRadius: 18 },
})
