/**
 * What people see first: night turns into morning behind a mother who rocks her baby, and the hills
 * around her drift by. It stays light enough for black texts above and below her.
 */
import { type PropsWithChildren } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { LinearGradient } from 'expo-linear-gradient'
import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { Figure } from './Figure'
import { Cloud, Hill } from './landscape'
import { Moon } from './Moon'
import { drift, sway } from '../motion'

const sky = [Colors.rgb_C6D1F5, Colors.rgb_e8dee8, Colors.rgb_ffe0d3, Colors.rgb_fef1d1] as const
const night = ['rgba(113,56,140,0.35)', 'rgba(113,56,140,0)'] as const
const stars =
  'M40 176l2.5 7.5 7.5 2.5-7.5 2.5-2.5 7.5-2.5-7.5-7.5-2.5 7.5-2.5zM352 134l3 9 9 3-9 3-3 9-3-9-9-3 9-3z' +
  'M68 112l1.5 4.5 4.5 1.5-4.5 1.5-1.5 4.5-1.5-4.5-4.5-1.5 4.5-1.5zM326 98l1.5 4.5 4.5 1.5-4.5 1.5-1.5 4.5-1.5-4.5-4.5-1.5 4.5-1.5z'

const motions = {
  night: sway({ opacity: 0.1 }, { opacity: 1 }, 14),
  moon: sway({ transform: [{ scale: 0.97 }] }, { transform: [{ scale: 1.04 }] }, 7),
  highCloud: sway({ transform: [{ translateX: 16 }] }, { transform: [{ translateX: -24 }] }, 23),
  lowCloud: sway({ transform: [{ translateX: -14 }] }, { transform: [{ translateX: 26 }] }, 19),
  rocking: sway({ transform: [{ rotate: '-1.2deg' }] }, { transform: [{ rotate: '1.2deg' }] }, 3.5),
}

/** Below this part of its height the scene is plain ground. */
const groundLine = 0.68

interface Props {
  isPaused: boolean
  /** Where the texts begin that stand on the ground. The scene gets smaller to stay above them. */
  textsTop?: number
}

export function StartScene({ isPaused, textsTop = Infinity }: Props) {
  const { width, height } = useWindowDimensions()
  const isStill = useReducedMotion()
  const play = (motion: CSSAnimationProperties) =>
    isStill
      ? undefined
      : ({ ...motion, animationPlayState: isPaused ? 'paused' : 'running' } as const)
  return (
    <View aria-hidden style={[styles.scene, { height: Math.min(height, textsTop / groundLine) }]}>
      <LinearGradient colors={sky} locations={[0, 0.25, 0.42, 0.56]} style={styles.sky} />
      <Animated.View style={[styles.sky, styles.night, play(motions.night)]}>
        <LinearGradient colors={night} style={styles.dusk} />
        <Picture>
          <Path d={stars} fill={Colors.white} />
        </Picture>
      </Animated.View>
      <Animated.View style={[styles.sky, styles.moon, play(motions.moon)]}>
        <Picture>
          <Moon />
        </Picture>
      </Animated.View>
      <Cloud style={[styles.highCloud, play(motions.highCloud)]} />
      <Animated.View style={[styles.sky, styles.rocking, play(motions.rocking)]}>
        <Picture>
          <Figure />
        </Picture>
      </Animated.View>
      <Cloud style={[styles.lowCloud, play(motions.lowCloud)]} />
      <Hill top="53.5%" height={36} color={Colors.rgb_ffe0d3} style={play(drift(width, 80))} />
      <Hill top="58%" height={50} color={Colors.rgb_ffe9c0} style={play(drift(-width, 56))} />
      <Hill top="65.5%" height={44} color={Colors.rgb_fef1d1} style={play(drift(width, 44))} />
    </View>
  )
}

/** What stands above the hills. All such pictures lie on each other and share their measures. */
function Picture({ children }: PropsWithChildren) {
  return (
    <View style={styles.picture}>
      <Svg width="100%" height="100%" viewBox="0 40 390 480" preserveAspectRatio="xMidYMax meet">
        {children}
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  scene: { position: 'absolute', top: 0, start: 0, end: 0, overflow: 'hidden' },
  sky: StyleSheet.absoluteFill,
  night: { opacity: 0.5 },
  dusk: { height: '40%' },
  picture: { position: 'absolute', start: 0, end: 0, top: '5%', height: '58%' },
  moon: { transformOrigin: '50% 31%' },
  rocking: { transformOrigin: '50% 57%' },
  highCloud: { top: '22%', end: '3%' },
  lowCloud: { top: '36%', start: '4%' },
})
