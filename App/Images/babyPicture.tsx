/** A baby asleep in the moon: it stands in for a photo that nobody has taken yet. */
import { StyleSheet } from 'react-native'
import { LinearGradient } from 'expo-linear-gradient'
import Svg, { Circle, G, Path } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { BabyFace, SleepingBaby } from './SleepingBaby'

const looks = {
  light: {
    sky: [Colors.rgb_C6D1F5, Colors.rgb_ffe0d3, Colors.rgb_fef1d1],
    glow: 0.45,
    star: Colors.white,
    farHill: Colors.rgb_ffe0d3,
    nearHill: Colors.rgb_ffe9c0,
    veil: ['rgba(255,255,255,0.85)', 'rgba(255,255,255,0)'],
  },
  dark: {
    sky: [Colors.rgb_1A1C1C, Colors.rgb_373838, Colors.rgb_71388c],
    glow: 0.07,
    star: Colors.rgb_feeb99,
    farHill: Colors.rgb_71388c,
    nearHill: Colors.rgb_2d3132,
    veil: ['rgba(0,0,0,0.8)', 'rgba(0,0,0,0)'],
  },
} as const

interface Props {
  isDark: boolean
}

/** Fills the view that it is placed in. The baby lies at the right, so that texts have room at the left. */
export function BabyPicture({ isDark }: Props) {
  const { sky, glow, star, farHill, nearHill } = looks[isDark ? 'dark' : 'light']
  return (
    <LinearGradient aria-hidden colors={sky} style={StyleSheet.absoluteFill}>
      <Svg width="100%" height="100%" viewBox="0 0 350 235" preserveAspectRatio="xMaxYMid slice">
        <G fill={Colors.white} opacity={glow}>
          <Circle cx={252} cy={92} r={150} opacity={0.5} />
          <Circle cx={252} cy={92} r={112} />
        </G>
        <Path
          d="M150 40l2.5 7.5 7.5 2.5-7.5 2.5-2.5 7.5-2.5-7.5-7.5-2.5 7.5-2.5zM262 20l2 6 6 2-6 2-2 6-2-6-6-2 6-2z"
          fill={star}
        />
        <G transform="translate(98 -212) scale(0.8) rotate(-6 194 380)">
          <SleepingBaby />
        </G>
        <Path
          d="M170 66A84 84 0 1 0 334 66C322 96 294 114 254 114C214 114 182 96 170 66Z"
          fill={Colors.rgb_feeb99}
        />
        <G fill={Colors.rgb_ECB910} opacity={0.16}>
          <Circle cx={214} cy={136} r={10} />
          <Circle cx={272} cy={146} r={13} />
          <Circle cx={242} cy={156} r={5} />
          <Circle cx={306} cy={118} r={7} />
        </G>
        <Path d="M0 190C60 170 130 176 190 190C250 204 300 190 350 182V235H0Z" fill={farHill} />
        <Path d="M0 214C70 200 150 214 220 214C280 214 320 206 350 204V235H0Z" fill={nearHill} />
      </Svg>
    </LinearGradient>
  )
}

/** Lies over a picture, a photo as well, and keeps texts at its left readable. */
export function PictureVeil({ isDark }: Props) {
  const { veil } = looks[isDark ? 'dark' : 'light']
  return (
    <LinearGradient
      aria-hidden
      colors={veil}
      locations={[0, 0.65]}
      start={{ x: 0, y: 0.5 }}
      end={{ x: 1, y: 0.5 }}
      style={StyleSheet.absoluteFill}
    />
  )
}

/** The same baby's face, round, where a small photo would be. */
export function BabyAvatar({ size }: { size: number }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="111 327 70 70">
      <Circle cx={146} cy={362} r={35} fill={Colors.rgb_ffcd00} />
      <BabyFace />
    </Svg>
  )
}
