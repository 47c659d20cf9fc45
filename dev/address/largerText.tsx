/**
 * Lets the browser's texts grow with a font size of the phone, each up to its cap, as phones do by
 * themselves. It goes between the browser's two views of text and what they are given.
 */
import { createContext, type ReactNode, useContext } from 'react'
import {
  Dimensions,
  StyleSheet,
  Text,
  TextInput,
  type TextProps,
  type TextStyle,
} from 'react-native'

type Render = (props: TextProps, ref: unknown) => ReactNode

/** A text inside another takes from it what it doesn't say itself. */
const OuterText = createContext<(TextProps & TextStyle) | undefined>(undefined)

const defaultFontSize = 14

function growing(render: Render, fontScale: number): Render {
  return function GrowingText(props, ref) {
    'use no memo'
    const outer = useContext(OuterText)
    const {
      allowFontScaling = outer?.allowFontScaling ?? true,
      maxFontSizeMultiplier = outer?.maxFontSizeMultiplier,
    } = props
    const { fontSize = outer?.fontSize ?? defaultFontSize, lineHeight }: TextStyle =
      StyleSheet.flatten(props.style) ?? {}
    const factor = allowFontScaling ? Math.min(fontScale, maxFontSizeMultiplier || Infinity) : 1
    const larger = {
      fontSize: fontSize * factor,
      ...(lineHeight && { lineHeight: lineHeight * factor }),
    }
    return (
      <OuterText value={{ allowFontScaling, maxFontSizeMultiplier, fontSize }}>
        {render({ ...props, style: [props.style, larger] }, ref)}
      </OuterText>
    )
  }
}

export function enlargeTexts(fontScale: number): void {
  // In the browser both are components with a forwarded reference, whose drawing can be replaced.
  const views = [Text, TextInput] as unknown as { render: Render }[]
  for (const view of views) view.render = growing(view.render, fontScale)

  // `PixelRatio` and `useWindowDimensions` read it here, and each resize makes the record anew.
  const tellScale = () => Object.assign(Dimensions.get('window'), { fontScale })
  tellScale()
  Dimensions.addEventListener('change', tellScale)
}
