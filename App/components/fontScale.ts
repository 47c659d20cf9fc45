import { PixelRatio } from 'react-native'

import { Metrics } from '#/shell/theme'

/** How far texts grow with the phone's font size; each text names its cap. */
export const fontScaleCap = { text: 1.7, button: 1.3 } as const

/** The narrowest screen on which the usual layouts hold their texts, at the usual font size. */
const roomyWidth = 280

/** The font is large for this screen: a layout gives up margins or columns to keep its words whole. */
export function isCramped(): boolean {
  return Metrics.screenWidth / Math.min(PixelRatio.getFontScale(), fontScaleCap.text) < roomyWidth
}

/** The width of an average bold letter, as a part of the font size. */
const letterWidth = 0.56

/** The cap under which the longest word of a text of many lines still fits on one of them. */
export function capForWholeWords(text: string, fontSize: number, lineWidth: number): number {
  const longest = Math.max(...wordsOf(text).map((word) => word.length))
  return Math.min(Math.max(lineWidth / (longest * letterWidth * fontSize), 1), fontScaleCap.text)
}

/** The pieces between which a line may break. Japanese has no spaces: a few signs count as a word. */
export function wordsOf(text: string): string[] {
  return text.match(/[\u3000-\u9fff]{1,6}|[^\s\u3000-\u9fff]+/g) ?? ['']
}
