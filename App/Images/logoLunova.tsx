/*
 * Draws a word mark in one colour from two paths: open strokes for the letters and a filled shape
 * for the "o". The height is a quarter of the width, as in the 160 by 40 view box.
 */
import { type ColorValue } from 'react-native'
import Svg, { G, Path } from 'react-native-svg'

const letters =
  'M5 4V33H17M27 13v10.5a9.5 9.5 0 0 0 19 0V13M46 13v20M57 13v20M57 22.5a9.5 9.5 0 0 1 19 0V33' +
  'M114 13l8.5 20 8.5-20M157 23a10 10 0 1 0-20 0a10 10 0 1 0 20 0M157 13v20'

/**
 * Two circles in one path; `evenodd` leaves the inner one empty.
 */
const newMoon =
  'M84 23a11.7 11.7 0 1 1 23.4 0a11.7 11.7 0 1 1-23.4 0Z' +
  'M89 21.2a8.4 8.4 0 1 0 16.8 0a8.4 8.4 0 1 0-16.8 0Z'

/** The maker's name, with a new moon for its "o". */
export function LunovaLogo({ color, width = 160 }: { color: ColorValue; width?: number }) {
  return (
    <Svg width={width} height={width / 4} viewBox="0 0 160 40">
      <G fill="none" stroke={color} strokeWidth={3.4} strokeLinecap="round" strokeLinejoin="round">
        <Path d={letters} />
      </G>
      <Path d={newMoon} fill={color} fillRule="evenodd" />
    </Svg>
  )
}
