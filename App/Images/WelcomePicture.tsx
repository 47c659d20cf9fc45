/** A baby asleep on a cloud, under a string of flags. */
import { StyleSheet, View } from 'react-native'
import Svg, { Circle, G, Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { SleepingBaby } from './SleepingBaby'

/**
 * Each flag hangs from a point of the cord below, turned by about the slope there: in the middle,
 * at x 195, the cord is at y 70 and level, so the turn is 0. A change to the cord's curve needs
 * new numbers here. The x is also the key in the list, so no two flags may share it.
 */
const flags = [
  { x: 62, y: 48, turn: 20, color: Colors.rgb_d0b4cd },
  { x: 105, y: 60, turn: 13, color: Colors.rgb_ffcd00 },
  { x: 150, y: 68, turn: 6, color: Colors.rgb_C6D1F5 },
  { x: 195, y: 70, turn: 0, color: Colors.rgb_d0b4cd },
  { x: 240, y: 68, turn: -6, color: Colors.rgb_ffcd00 },
  { x: 285, y: 60, turn: -13, color: Colors.rgb_C6D1F5 },
  { x: 328, y: 48, turn: -20, color: Colors.rgb_d0b4cd },
]

const stars =
  'M44 160l3 9 9 3-9 3-3 9-3-9-9-3 9-3zM346 138l2.5 7.5 7.5 2.5-7.5 2.5-2.5 7.5-2.5-7.5-7.5-2.5 7.5-2.5z' +
  'M268 132l2 6 6 2-6 2-2 6-2-6-6-2 6-2zM352 214l1.5 4.5 4.5 1.5-4.5 1.5-1.5 4.5-1.5-4.5-4.5-1.5 4.5-1.5z'

/**
 * The bumps run from left to right and the last step closes them with a flat bottom at y 312, just
 * inside the field, which ends at 320.
 */
const cloud =
  'M84 312A31 31 0 0 1 78 251A34 34 0 0 1 138 246A40 40 0 0 1 200 252A40 40 0 0 1 262 250' +
  'A32 32 0 0 1 316 253A30 30 0 0 1 308 312Z'

/** Takes the space that is left between a page's texts and buttons. */
export function WelcomePicture() {
  // The inner view fills the outer one without adding to its height, so the drawing takes whatever
  // room the layout leaves. The cloud comes after the baby, so that it covers the baby's lower
  // edge.
  return (
    <View aria-hidden style={styles.space}>
      <View style={StyleSheet.absoluteFill}>
        <Svg width="100%" height="100%" viewBox="0 20 390 300">
          <Circle cx={195} cy={180} r={128} fill={Colors.rgb_feeb99} />
          <Path
            d="M22 32Q195 108 368 32"
            fill="none"
            stroke={Colors.rgb_ECB910}
            strokeWidth={2}
            strokeLinecap="round"
          />
          {flags.map(({ x, y, turn, color }) => (
            <Path
              key={x}
              d="M-15 1H15L0 32Z"
              transform={`translate(${x} ${y}) rotate(${turn})`}
              fill={color}
              stroke={color}
              strokeWidth={3}
              strokeLinejoin="round"
            />
          ))}
          <Path d={stars} fill={Colors.rgb_ffcd00} />
          <G transform="translate(-18 -212) scale(1.1) rotate(-8 194 380)">
            <SleepingBaby />
          </G>
          <Path d={cloud} fill={Colors.white} stroke={Colors.rgb_e8dee8} strokeWidth={2} />
        </Svg>
      </View>
    </View>
  )
}

/**
 * The minimum keeps the picture from shrinking to nothing when the texts are long.
 */
const styles = StyleSheet.create({ space: { flexGrow: 1, minHeight: 160 } })
