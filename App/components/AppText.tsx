import { createContext, use } from 'react'
import { Text, type TextProps } from 'react-native'

import { textAlignment } from '#/platform/layoutDirection'
import { Fonts } from '#/shell/theme'

import { type ColorRole, useAppearance } from './appearance'
import { fontScaleCap } from './fontScale'

export interface AppTextProps extends TextProps {
  /** "regular_16" unless given. */
  font?: keyof typeof Fonts.style
  /** "text" unless given. A colour that has no role goes into `style`. */
  color?: ColorRole
  /** "start" unless given. Start and end change sides in Arabic. */
  align?: keyof typeof textAlignment
}

const defaults = {
  font: 'regular_16',
  color: 'text',
  align: 'start',
  cap: fontScaleCap.text,
} as const

const IsInsideText = createContext(false)

/**
 * Every text of the app. It grows with the phone's font size up to `maxFontSizeMultiplier`. Inside
 * another text it takes from that one whatever it doesn't name itself.
 */
export function AppText(props: AppTextProps) {
  const appearance = useAppearance()
  const fallback = use(IsInsideText) ? undefined : defaults
  const { font: ownFont, color: ownColor, align: ownAlign, style, ...textProps } = props
  const font = ownFont ?? fallback?.font
  const color = ownColor ?? fallback?.color
  const align = ownAlign ?? fallback?.align
  const live = props['aria-live']
  return (
    <IsInsideText value>
      <Text
        {...textProps}
        // On phones a text passes `aria-live` over.
        accessibilityLiveRegion={live === 'off' ? 'none' : live}
        maxFontSizeMultiplier={props.maxFontSizeMultiplier ?? fallback?.cap}
        style={[
          font && Fonts.style[font],
          color && { color: appearance[color] },
          align && { textAlign: textAlignment[align] },
          style,
        ]}
      />
    </IsInsideText>
  )
}
