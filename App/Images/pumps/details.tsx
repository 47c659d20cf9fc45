/** The small pictures on a pump's own page. */
import { type ReactNode } from 'react'
import { type ColorValue } from 'react-native'
import Svg, { Circle, Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { Disc, paint } from '../Disc'

const { white, yellow } = paint

/**
 * Later shapes lie on earlier ones, as with the display and the button on the yellow unit in
 * `frontPanel`. `satisfies` keeps the keys exact, and `PumpTopic` is derived from them, so a new
 * entry here is at once a topic that callers may ask for.
 */
const topics = {
  frontPanel: (
    <>
      <Rect x={20} y={12} width={24} height={40} rx={9} fill={yellow} />
      <Rect x={26} y={20} width={12} height={8} rx={2} fill={white} />
      <Circle cx={32} cy={39.5} r={4.5} fill={white} />
    </>
  ),
  accessories: (
    <>
      <Path d="M18 25H46L48 47A3.5 3.5 0 0 1 44.5 51H19.5A3.5 3.5 0 0 1 16 47Z" fill={yellow} />
      <Path d="M25 31V20A7 7 0 0 1 39 20V31" />
    </>
  ),
  manual: (
    <>
      <Path d="M32 21C27 17 20 16.5 14 18V45C20 43.5 27 44 32 48Z" fill={white} />
      <Path d="M32 21C37 17 44 16.5 50 18V45C44 43.5 37 44 32 48Z" fill={yellow} />
    </>
  ),
  website: (
    <>
      <Circle cx={32} cy={32} r={18} fill={white} />
      <Path d="M32 14C21 24 21 40 32 50C43 40 43 24 32 14Z" fill={yellow} />
      <Path d="M14 32H50" />
    </>
  ),
  video: (
    <>
      <Rect x={13} y={18} width={38} height={28} rx={6} fill={white} />
      <Path d="M27.5 25L39.5 32L27.5 39Z" fill={yellow} />
    </>
  ),
  remove: (
    <>
      <Path d="M20 22H44L42.3 47A4 4 0 0 1 38.3 51H25.7A4 4 0 0 1 21.7 47Z" fill={white} />
      <Path d="M16 22H48M27 22V16H37V22M28.5 30V43M35.5 30V43" />
    </>
  ),
} satisfies Record<string, ReactNode>

export type PumpTopic = keyof typeof topics

/**
 * `remove` alone has a disc colour of its own, to set it apart from the other topics. The theme is
 * not taken into account.
 */
export function PumpTopicDrawing({ topic, size }: { topic: PumpTopic; size: number }) {
  return (
    <Disc size={size} color={topic === 'remove' ? Colors.rgb_f6dcdc : Colors.rgb_fdf1d2}>
      {topics[topic]}
    </Disc>
  )
}

/** `charge` goes from 0 to 1. */
export function BatteryDrawing({ charge, color }: { charge: number; color: ColorValue }) {
  // The bar is 14.6 wide when full, so a charge of 0.5 gives 7.3. Full, it ends at 3.2 + 14.6 =
  // 17.8, which leaves 1.4 to the inner edge of the frame, the same as on the left. The charge is
  // not limited here, so the caller must keep to the range.
  return (
    <Svg aria-hidden width={24} height={16} viewBox="0 0 24 16">
      <Rect
        x={1}
        y={2.5}
        width={19}
        height={11}
        rx={2.5}
        fill="none"
        stroke={color}
        strokeWidth={1.6}
      />
      <Path d="M22.4 6.5V9.5" stroke={color} strokeWidth={1.6} strokeLinecap="round" />
      <Rect x={3.2} y={4.7} width={14.6 * charge} height={6.6} rx={0.8} fill={color} />
    </Svg>
  )
}
