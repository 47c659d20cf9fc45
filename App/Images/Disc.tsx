/**
 * The common look of the pictures: one ink, one weight of line, white and yellow inside, on a soft
 * disc. They are drawn on a field of 64 by 64 and stay readable down to a size of 48.
 */
import { type PropsWithChildren } from 'react'
import Svg, { Circle, G } from 'react-native-svg'

import { type Color, Colors } from '#/shell/theme'

export const paint = {
  ink: Colors.rgb_373838,
  white: Colors.white,
  yellow: Colors.rgb_ffcd00,
} as const

/** Soft colours for a disc, in both themes. */
export const tints = {
  peach: { light: Colors.rgb_fae7dd, dark: Colors.rgb_ffe0d3 },
  blue: { light: Colors.rgb_daeffa, dark: Colors.rgb_bce9fd },
  green: { light: Colors.rgb_eaf2de, dark: Colors.rgb_eoedcd },
}

export const line = {
  strokeWidth: 2.4,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const

/** Of several to choose from, the chosen one is white on yellow and the others are grey outlines. */
export function choiceLook(isChosen: boolean, isDark: boolean) {
  if (isChosen) return { disc: paint.yellow, ink: paint.ink, fill: paint.white }
  return isDark
    ? { disc: Colors.rgb_373838, ink: Colors.rgb_c2c5c6, fill: 'none' }
    : { disc: Colors.rgb_ededed, ink: Colors.rgb_767676, fill: 'none' }
}

interface Props {
  size: number
  color: Color
  ink?: Color
}

/** Whatever shows a picture says what it means, so screen readers pass over the drawing itself. */
export function Disc({ size, color, ink = paint.ink, children }: PropsWithChildren<Props>) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 64 64">
      <Circle cx={32} cy={32} r={32} fill={color} />
      <G fill="none" stroke={ink} {...line}>
        {children}
      </G>
    </Svg>
  )
}
