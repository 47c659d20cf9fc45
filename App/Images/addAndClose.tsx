/** The plus that opens the page of entries and the cross that closes it, in the same place. */
import { type ColorValue } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

const plus = { d: 'M35 22V48M22 35H48', strokeWidth: 5, strokeLinecap: 'round' } as const

export function AddDrawing({ size, color }: { size: number; color: ColorValue }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 70 70">
      <Path {...plus} stroke={color} />
    </Svg>
  )
}

export function CloseDrawing({ size }: { size: number }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 70 70">
      <Circle cx={35} cy={35} r={32.5} fill={Colors.rgb_ffcd00} />
      <Path {...plus} stroke={Colors.rgb_000000} transform="rotate(45 35 35)" />
    </Svg>
  )
}
