/** The pictures of the statistics that stand for no single kind of entry. */
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { Disc, line, paint } from './Disc'

const { white, yellow, ink } = paint

interface Props {
  size: number
  isDark: boolean
}

/**
 * The ground of three of the four drawings here; SelectedDrawing has a pair of its own.
 */
const tint = (isDark: boolean) => (isDark ? Colors.rgb_ffe9c0 : Colors.rgb_fdf1d2)

/**
 * The squares are 13.5 wide with a gap of 5: 16 + 13.5 = 29.5, then 34.5 to 48, which centres the
 * block on 32.
 */
export function AllTypesDrawing({ size, isDark }: Props) {
  return (
    <Disc size={size} color={tint(isDark)}>
      <Rect x={16} y={16} width={13.5} height={13.5} rx={4} fill={yellow} />
      <Rect x={34.5} y={16} width={13.5} height={13.5} rx={4} fill={white} />
      <Rect x={16} y={34.5} width={13.5} height={13.5} rx={4} fill={white} />
      <Rect x={34.5} y={34.5} width={13.5} height={13.5} rx={4} fill={yellow} />
    </Disc>
  )
}

export function DailyOverviewDrawing({ size, isDark }: Props) {
  // The sector starts at the circle's top, 32 - 18.5 = 13.5, and follows the same radius clockwise
  // for a third of the way round.
  return (
    <Disc size={size} color={tint(isDark)}>
      <Circle cx={32} cy={32} r={18.5} fill={white} />
      <Path d="M32 32V13.5A18.5 18.5 0 0 1 48 41.3Z" fill={yellow} />
      <Path d="M17.5 32H20M32 44V46.5" />
    </Disc>
  )
}

/** Takes the place of an entry's picture while its row is selected. */
export function SelectedDrawing({ size, isDark }: Props) {
  // The tick comes last, since later shapes paint over earlier ones.
  return (
    <Disc size={size} color={isDark ? Colors.rgb_c2c5c6 : Colors.rgb_e0e4e5}>
      <Circle cx={32} cy={32} r={17} fill={yellow} />
      <Path d="M24 32.5L29.5 38L40.5 26.5" strokeWidth={3} />
    </Disc>
  )
}

/** A chart that has nothing to show. */
export function EmptyChartDrawing({ isDark }: Pick<Props, 'isDark'>) {
  // Not built on Disc, so it brings its own stroke through line and has a fixed size. The dashes
  // of 0.1 with gaps of 5 break the tallest bar, 22 units, into five marks.
  return (
    <Svg aria-hidden width={110} height={100} viewBox="0 0 110 100">
      <Circle cx={55} cy={50} r={48} fill={tint(isDark)} />
      <G fill={white} stroke={ink} {...line}>
        <Rect x={25} y={26} width={54} height={44} rx={5} />
        <Path d="M36 60V52M46 60V38M56 60V46" strokeDasharray="0.1 5" />
        <Circle cx={72} cy={62} r={10} fill={yellow} />
        <Path d="M79.5 69.5L86 76" />
      </G>
    </Svg>
  )
}
