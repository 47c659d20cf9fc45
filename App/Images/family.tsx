/** Round drawings for the lists of babies and caregivers, where a photo would be. */
import { type ReactNode } from 'react'
import Svg, { Circle, G, Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

interface Props {
  size: number
}

/**
 * The disc touches all four edges of the field. Children inherit an empty fill and the dark line,
 * so they set only what differs.
 */
function Round({ size, fill, children }: Props & { fill: string; children: ReactNode }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 70 70">
      <Circle cx={35} cy={35} r={35} fill={fill} />
      <G
        fill="none"
        stroke={Colors.rgb_1d1d1b}
        strokeWidth={2.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {children}
      </G>
    </Svg>
  )
}

/**
 * The S step mirrors the control point before it, so the right shoulder gets the same curve as the
 * left.
 */
export function CaregiverAvatar({ size }: Props) {
  return (
    <Round size={size} fill={Colors.rgb_C6D1F5}>
      <Circle cx={35} cy={27} r={8.5} fill={Colors.white} />
      <Path d="M20 52C20 44 26 40 35 40S50 44 50 52Z" fill={Colors.white} />
    </Round>
  )
}

/**
 * The plus sets its own width of 3 over the inherited 2.5, and runs from 24 to 46, centred on 35.
 */
export function AddCircle({ size }: Props) {
  return (
    <Round size={size} fill={Colors.rgb_feeb99}>
      <Path d="M35 24V46M24 35H46" strokeWidth={3} />
    </Round>
  )
}

/** A letter, for an invitation. */
export function CodeCircle({ size }: Props) {
  // The envelope is filled first, so that the flap's line stays visible on top.
  return (
    <Round size={size} fill={Colors.rgb_ffe0d3}>
      <Path
        d="M22 24H48A3 3 0 0 1 51 27V44A3 3 0 0 1 48 47H22A3 3 0 0 1 19 44V27A3 3 0 0 1 22 24Z"
        fill={Colors.white}
      />
      <Path d="M20.5 26L35 37.5L49.5 26" />
    </Round>
  )
}
