/** Small marks on the edge of another picture, set off from it by a white rim. */
import { type ReactNode } from 'react'
import Svg, { Circle, G, Path } from 'react-native-svg'

import { type Color, Colors } from '#/shell/theme'

import { paint } from './Disc'

interface Props {
  size: number
}

/** A stopwatch of the tile's kind runs or is paused. */
export function StopwatchBadge({ size }: Props) {
  return (
    <Badge size={size} color={Colors.rgb_ffcd00}>
      <G fill="none" stroke={paint.ink} strokeWidth={1.6} strokeLinecap="round">
        <Circle cx={10} cy={11.2} r={4.2} />
        <Path d="M10 11.2V9M8.6 4.6H11.4M14 6.6L14.6 7.2" />
      </G>
    </Badge>
  )
}

/** The baby's mother made the entry. */
export function MotherBadge({ size }: Props) {
  return (
    <Badge size={size} color={Colors.rgb_ffcd00}>
      <G fill={paint.ink}>
        <Circle cx={10} cy={4.4} r={1.5} />
        <Circle cx={10} cy={8} r={2.7} />
        <Path d={shoulders} />
      </G>
    </Badge>
  )
}

/** Somebody else of the family made the entry. */
export function CaregiverBadge({ size }: Props) {
  return (
    <Badge size={size} color={Colors.rgb_378eaf}>
      <G fill={paint.white}>
        <Circle cx={10} cy={7.2} r={2.9} />
        <Path d={shoulders} />
      </G>
    </Badge>
  )
}

/** The user marked the session as one that went badly. */
export function BadSessionBadge({ size }: Props) {
  return (
    <Badge size={size} color={Colors.rgb_e80202}>
      <Path
        d="M10 5.5V10.5M10 14V14.01"
        stroke={paint.white}
        strokeWidth={2.2}
        strokeLinecap="round"
      />
    </Badge>
  )
}

/** The entry came from a linked pump. */
export function PumpBadge({ size }: Props) {
  return (
    <Badge size={size} color={paint.ink}>
      <Path
        d="M7 7.3L13 12.6L10 15.2V4.8L13 7.4L7 12.7"
        fill="none"
        stroke={paint.white}
        strokeWidth={1.3}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Badge>
  )
}

const shoulders = 'M4.8 15.4C4.8 12.9 7.1 11.6 10 11.6C12.9 11.6 15.2 12.9 15.2 15.4Z'

function Badge({ size, color, children }: Props & { color: Color; children: ReactNode }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 20 20">
      <Circle cx={10} cy={10} r={9.25} fill={color} stroke={paint.white} strokeWidth={1.5} />
      {children}
    </Svg>
  )
}
