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

export const line = {
  strokeWidth: 2.4,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const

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
