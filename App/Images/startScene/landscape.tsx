import { type ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'

import { type Color, Colors } from '#/shell/theme'

type Style = ComponentProps<typeof Animated.View>['style']

const cloud =
  'M2 29C2 18 14 14 23 19C27 3 54 2 60 18C74 12 88 21 86 32C85 35 83 36 80 36H8C4 36 2 33 2 29Z'

export function Cloud({ style }: { style: Style }) {
  return (
    <Animated.View style={[styles.cloud, style]}>
      <Svg width={88} height={38} viewBox="0 0 88 38">
        <Path d={cloud} fill={Colors.white} />
      </Svg>
    </Animated.View>
  )
}

/** One rise and one dip; it ends as it begins. */
const wave = 'c65-27 130-27 195 0s130 27 195 0'

interface HillProps {
  top: `${number}%`
  /** From the lowest point of the ridge to the highest. */
  height: number
  color: Color
  style: Style
}

/** A ridge of three windows' width, so that it can drift by one of them to either side. */
export function Hill({ top, height, color, style }: HillProps) {
  return (
    <View style={[styles.hill, { top }]}>
      <Animated.View style={[styles.ridge, { height }, style]}>
        <Svg width="100%" height="100%" viewBox="0 0 1170 40" preserveAspectRatio="none">
          <Path d={`M0 20${wave.repeat(3)}V40H0Z`} fill={color} />
        </Svg>
      </Animated.View>
      <View style={[styles.slope, { backgroundColor: color }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  cloud: { position: 'absolute', opacity: 0.85 },
  hill: { position: 'absolute', start: 0, end: 0, bottom: 0 },
  ridge: { marginHorizontal: '-100%' },
  slope: { flex: 1, marginTop: -1 },
})
