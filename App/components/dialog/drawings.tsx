/** What a dialog can show above its title. */
import Svg, { Circle, Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

/**
 * Draws an exclamation mark on a yellow disc. The stroke spans y 19.5 to 35.5 and the dot 39 to
 * 45, which leaves a gap of 3.5. The `rx` of 2.5 is half the stroke's width, so its ends are fully
 * round.
 */
export function NoticeDrawing() {
  return (
    <Svg width={64} height={64} viewBox="0 0 64 64">
      <Circle cx="32" cy="32" r="30" fill={Colors.rgb_fecd00} opacity="0.25" />
      <Circle cx="32" cy="32" r="22" fill={Colors.rgb_fecd00} />
      <Rect x="29.5" y="19.5" width="5" height="16" rx="2.5" fill={Colors.rgb_1d1d1b} />
      <Circle cx="32" cy="42" r="3" fill={Colors.rgb_1d1d1b} />
    </Svg>
  )
}

/**
 * Draws a cloud crossed out by a slanting line. The line comes last because later shapes are
 * painted over earlier ones.
 */
export function OfflineDrawing() {
  return (
    <Svg width={76} height={64} viewBox="0 0 76 64" fill="none">
      <Path
        d="M22 50H56A13 13 0 0 0 58.5 24.2A20 20 0 0 0 20.3 27.1A11.6 11.6 0 0 0 22 50Z"
        fill={Colors.rgb_fecd00}
        fillOpacity="0.25"
        stroke={Colors.rgb_898d8d}
        strokeWidth="4"
        strokeLinejoin="round"
      />
      <Path d="M16 8L62 58" stroke={Colors.rgb_fecd00} strokeWidth="5" strokeLinecap="round" />
    </Svg>
  )
}

/** The first badge that the app gives: a medal on its ribbon. */
export function BadgeDrawing({ size }: { size: number }) {
  // Everything is laid out on a 70 by 70 grid that `size` scales, line widths too: at 140 the
  // ring's width of 2 becomes 4. The ribbon ends at y 32 and the disc begins at 25, so the disc
  // has to follow it to cover the ends.
  return (
    <Svg width={size} height={size} viewBox="0 0 70 70">
      <Rect width="70" height="70" fill={Colors.rgb_fef1d1} />
      <Path d="M21 8H33L41 32H30ZM49 8H37L29 32H40Z" fill={Colors.rgb_d0b4cd} />
      <Circle cx="35" cy="43" r="18" fill={Colors.rgb_fecd00} />
      <Circle cx="35" cy="43" r="13.5" fill="none" stroke="white" strokeWidth="2" />
      <Path
        d="M35 34.5L37.6 39.8L43.4 40.6L39.2 44.7L40.2 50.5L35 47.8L29.8 50.5L30.8 44.7L26.6 40.6L32.4 39.8Z"
        fill="white"
      />
    </Svg>
  )
}
