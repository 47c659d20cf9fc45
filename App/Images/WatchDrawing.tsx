/** A smart watch that shows a running stopwatch. */
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { line, paint } from './Disc'

const { ink, white, yellow } = paint

/**
 * The height follows from the width, in the 100 to 150 of the field. The yellow arc is fixed and
 * shows no real time: it runs clockwise from the top through about 250 degrees.
 */
export function WatchDrawing({ width, isRound }: { width: number; isRound: boolean }) {
  // For a round watch 36 is half of the case's 72, which makes it a circle. The screen is inset by
  // 5, so its corner is 5 less: 31 is half of its 62, a circle again.
  const corner = isRound ? 36 : 21
  return (
    <Svg aria-hidden width={width} height={width * 1.5} viewBox="0 0 100 150">
      <G fill="none" stroke={ink} {...line} strokeWidth={1.6}>
        <Path
          d="M30 48L34 10A6 6 0 0 1 40 4H60A6 6 0 0 1 66 10L70 48V102L66 140A6 6 0 0 1 60 146H40A6 6 0 0 1 34 140L30 102Z"
          fill={Colors.rgb_fbe7c2}
        />
        <Path d="M50 124V124.1M50 134V134.1" strokeWidth={3} />
        <Rect x={82} y={68} width={9} height={14} rx={3} fill={yellow} />
        <Rect x={14} y={39} width={72} height={72} rx={corner} fill={white} />
        <Rect x={19} y={44} width={62} height={62} rx={corner - 5} fill={ink} />
        <Circle cx={50} cy={75} r={23} stroke={white} strokeOpacity={0.25} strokeWidth={3} />
        <Path d="M50 52A23 23 0 1 1 28.4 82.9" stroke={yellow} strokeWidth={3} />
        <Path d="M50 62C55 69 59 73 59 78A9 9 0 0 1 41 78C41 73 45 69 50 62Z" fill={yellow} />
      </G>
    </Svg>
  )
}
