import { PixelRatio, type StyleProp, StyleSheet, type TextStyle } from 'react-native'

import { isRtl } from '#/i18n'
import { Colors, Fonts } from '#/shell/theme'

const hasLargeText = PixelRatio.getFontScale() > 1.3

export const fieldStyles = StyleSheet.create({
  text: {
    ...Fonts.style.regular_17,
    // A password changes its typeface when it is shown, and the field keeps its height.
    minHeight: hasLargeText ? 56 : 48,
    paddingVertical: hasLargeText ? 5 : 10,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.rgb_b9b9b9,
    textAlign: isRtl() ? 'right' : 'left',
  },
  /** The border keeps its place, so that nothing moves when the plain text comes and goes. */
  standBy: { borderColor: Colors.transparent },
  error: { ...Fonts.style.regular_12, marginHorizontal: 10, color: Colors.rgb_e73536 },
})

/** A browser's field of several lines has two, unless told to follow its text as a phone's does. */
export const growing: TextStyle & { fieldSizing: 'content' } = { fieldSizing: 'content' }

/** The caller's style can hold margins around the frame, which what belongs to the frame has to know. */
export function marginsOf(style: StyleProp<TextStyle>): { top: number; bottom: number } {
  const { margin, marginVertical = margin, ...own }: TextStyle = StyleSheet.flatten(style) ?? {}
  const points = (value: unknown) => (typeof value === 'number' ? value : 0)
  return {
    top: points(own.marginTop ?? marginVertical),
    bottom: points(own.marginBottom ?? marginVertical),
  }
}

/** Of the Done bar. */
export const barHeight = 44
