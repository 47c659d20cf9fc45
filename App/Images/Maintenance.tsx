/** A drop that rests among its tools while the server is being looked after. */
import Svg, { Circle, Ellipse, G, Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

const palettes = {
  light: {
    disc: Colors.rgb_fdf1d2,
    largeWheel: Colors.rgb_baf4f5,
    smallWheel: Colors.rgb_d0b4cd,
    tool: Colors.rgb_767676,
    shadow: 0.07,
  },
  dark: {
    disc: Colors.rgb_1d1d1b,
    largeWheel: Colors.rgb_378eaf,
    smallWheel: Colors.rgb_71388c,
    tool: Colors.rgb_c2c5c6,
    shadow: 0.35,
  },
}

interface WheelProps {
  x: number
  y: number
  radius: number
  teeth: number
  color: string
  /**
   * The wheels are given the disc's colour here, so that the middle looks like a hole.
   */
  hub: string
}

/**
 * The teeth are the dashes of a stroke in the wheel's own colour. A single dash length also sets
 * the gap, so half the circumference divided by the teeth fits exactly that many times around.
 * With radius 21 and 8 teeth the circumference is about 132, and each dash and each gap is 8.25.
 * The stroke is 7 wide and half of it lies outside the circle, so the teeth stick out by 3.5.
 */
function Wheel({ x, y, radius, teeth, color, hub }: WheelProps) {
  return (
    <>
      <Circle
        cx={x}
        cy={y}
        r={radius}
        fill={color}
        stroke={color}
        strokeWidth={radius / 3}
        strokeDasharray={(Math.PI * radius) / teeth}
      />
      <Circle cx={x} cy={y} r={radius * 0.42} fill={hub} />
    </>
  )
}

const sparks =
  'M62 52l3 8 8 3-8 3-3 8-3-8-8-3 8-3zM150 24l2 5.5 5.5 2-5.5 2-2 5.5-2-5.5-5.5-2 5.5-2z' +
  'M44 150l2 5.5 5.5 2-5.5 2-2 5.5-2-5.5-5.5-2 5.5-2z'
const drop = 'M120 40C120 40 74 88 74 128A46 46 0 0 0 166 128C166 88 120 40 120 40Z'
/**
 * Each arc runs through its lower half, which closes the eyes and makes the mouth smile. All three
 * are centred on x 120, the axis of the drop.
 */
const face = 'M97 129a7.5 6.5 0 0 0 15 0M128 129a7.5 6.5 0 0 0 15 0M114 145a7 5 0 0 0 12 0'

export function Maintenance({ isDark, size }: { isDark: boolean; size: number }) {
  const { disc, largeWheel, smallWheel, tool, shadow } = isDark ? palettes.dark : palettes.light
  // Later shapes cover earlier ones. The shadow has to come before the drop, because it begins at
  // y 170 and the drop reaches down to 174.
  return (
    <Svg width={size} height={size} viewBox="20 3 200 200">
      <Circle cx={120} cy={103} r={100} fill={disc} />
      <Wheel x={176} y={66} radius={21} teeth={8} color={largeWheel} hub={disc} />
      <Wheel x={60} y={118} radius={15} teeth={7} color={smallWheel} hub={disc} />
      <Path d={sparks} fill={Colors.rgb_ffcd00} />
      <Ellipse cx={122} cy={176} rx={56} ry={6} fill={Colors.rgb_000000} opacity={shadow} />
      <Path d={drop} fill={Colors.rgb_ffcd00} />
      <G fill="none" strokeLinecap="round">
        <Path d="M92 112C96 98 106 82 114 72" stroke={Colors.rgb_feeb99} strokeWidth={7} />
        <Path d={face} stroke={Colors.rgb_1d1d1b} strokeWidth={3.5} />
      </G>
      <G fill={Colors.rgb_e73536} opacity={0.22}>
        <Circle cx={94} cy={144} r={6} />
        <Circle cx={146} cy={144} r={6} />
      </G>
      <G fill="none" stroke={tool}>
        <Path d="M166 170L182 142.5" strokeWidth={9} strokeLinecap="round" />
        <Path d="M195.5 130.1A8.5 8.5 0 1 1 186 124.6" strokeWidth={6} />
      </G>
    </Svg>
  )
}
