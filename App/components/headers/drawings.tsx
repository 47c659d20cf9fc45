/** The drawings on the buttons of a header. They turn with the layout. */
import { StyleSheet } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { isRtl } from '#/i18n'
import { Colors } from '#/shell/theme'

interface Props {
  width: number
  height: number
}

/**
 * Drawn pointing left; `Drawing` flips it for right-to-left languages.
 */
export function BackArrow(size: Props) {
  return <Drawing {...size} path="M19 12H5.5M11 5.5L4.5 12L11 18.5" />
}

/**
 * Symmetrical, so the flip leaves it looking the same.
 */
export function CloseCross(size: Props) {
  return <Drawing {...size} path="M6 6L18 18M18 6L6 18" />
}

/**
 * Paths are written on a 24 by 24 grid, which the view box scales to the asked width and height.
 */
function Drawing({ width, height, path }: Props & { path: string }) {
  return (
    <Svg width={width} height={height} viewBox="0 0 24 24" style={isRtl() && styles.mirrored}>
      <Path
        d={path}
        fill="none"
        stroke={Colors.rgb_fecd00}
        strokeWidth={2.4}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}

/**
 * A horizontal scale of -1 mirrors the drawing: a tip at x 4.5 lands at 19.5.
 */
const styles = StyleSheet.create({
  mirrored: { transform: [{ scaleX: -1 }] },
})
