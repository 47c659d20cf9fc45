/**
 * Lets the browser's texts grow with a font size of the phone, each up to its cap, as phones do by
 * themselves. It goes between the browser's two views of text and what they are given.
 */
import {
  PixelRatio,
  StyleSheet,
  Text,
  TextInput,
  type TextProps,
  type TextStyle,
} from 'react-native'

import { address } from './address'

type Render = (props: TextProps, ref: unknown) => unknown

function grown({ style, allowFontScaling = true, maxFontSizeMultiplier, ...props }: TextProps) {
  const factor = allowFontScaling ? Math.min(address.text, maxFontSizeMultiplier || Infinity) : 1
  const { fontSize, lineHeight }: TextStyle = StyleSheet.flatten(style) ?? {}
  const larger = {
    ...(fontSize && { fontSize: fontSize * factor }),
    ...(lineHeight && { lineHeight: lineHeight * factor }),
  }
  return { ...props, style: [style, larger] }
}

if (address.text !== 1) {
  // In the browser both are components with a forwarded reference, whose drawing can be replaced.
  const views = [Text, TextInput] as unknown as { render: Render }[]
  for (const view of views) {
    const { render } = view
    view.render = (props, ref) => render(grown(props), ref)
  }
  PixelRatio.getFontScale = () => address.text
}
