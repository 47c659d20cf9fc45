/**
 * A chart runs from left to right in every language. Its texts are views laid over the drawing, since
 * the drawing library can't join Arabic letters on Android.
 */
import { useState } from 'react'
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native'

import { fontScaleCap } from '#/components/fontScale'
import { isRtl } from '#/i18n'

export interface Box {
  left: number
  top: number
  width: number
  height: number
}

/** Phones swap `left` in a mirrored layout and the browser doesn't; both agree on `start` and `end`. */
export function placed({ left, ...box }: Box) {
  return { position: 'absolute', ...box, ...(isRtl() ? { end: left } : { start: left }) } as const
}

/** The `align` that puts a text at that side of the screen. */
export const alignAt = (side: 'left' | 'right') => ((side === 'left') === isRtl() ? 'end' : 'start')

const labelSize = 12

/** Of a label at the usual font size; rather too wide than too narrow. */
export const widthOf = (text: string) => text.length * labelSize * 0.6

/** The width of a chart, and by how much its texts grow. */
export function useChartSize() {
  const window = useWindowDimensions()
  const [width, setWidth] = useState(window.width - 20)
  const textScale = Math.min(Math.max(window.fontScale, 1), fontScaleCap.text)
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A covered screen has no width in the browser.
    if (layout.width > 0) setWidth(layout.width)
  }
  return { width, onLayout, textScale, lineHeight: Math.ceil(labelSize * textScale * 1.5) }
}
