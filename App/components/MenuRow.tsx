/*
 * Lays out one pressable menu row: an optional drawing, a title with an optional subtitle, and a
 * chevron at the end. The press goes straight to the caller's handler, so the row holds no state.
 * Title and subtitle get separate limits on font scaling, each worked out from the string, its
 * base size and the same text width.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { capForWholeWords } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'
import { Fonts, Metrics } from '#/shell/theme'

interface Props {
  title: string
  subtitle?: string
  /**
   * Of the 116 taken off the screen width, padding uses 32, two gaps 24 and the chevron 20, which
   * leaves 40 for this. A wider drawing leaves the texts less room than their caps reckon with.
   */
  drawing?: ReactNode
  /** Grey unless given. */
  arrowColor?: string
  onPress: () => void
}

/** What the drawing, the chevron and the margins leave where the font is large. */
const textWidth = Metrics.screenWidth - 116

/** A row of a menu that leads somewhere. */
export function MenuRow({ title, subtitle, drawing, arrowColor, onPress }: Props) {
  const { secondaryText } = useAppearance()
  return (
    <Touchable onPress={onPress} style={styles.row}>
      {drawing}
      <View style={styles.texts}>
        <AppText
          font="bold_16"
          maxFontSizeMultiplier={capForWholeWords(title, Fonts.size.s16, textWidth)}
        >
          {title}
        </AppText>
        {subtitle && (
          <AppText
            font="regular_14"
            color="secondaryText"
            maxFontSizeMultiplier={capForWholeWords(subtitle, Fonts.size.s14, textWidth)}
          >
            {subtitle}
          </AppText>
        )}
      </View>
      <Icon name="next" size={20} color={arrowColor ?? secondaryText} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  texts: { flex: 1, gap: 2 },
})
