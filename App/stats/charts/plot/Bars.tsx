/*
 * Draws series of numbers as bars, one SVG path for each value above zero, side by side within a
 * bin or stacked on each other. The scales come from the plot around it, so a bar lines up with
 * the grid and moves with the zoom. The drawing grows from its bottom edge as a whole, and stands
 * still for users who want reduced motion.
 */
import { StyleSheet } from 'react-native'
import Animated, { type CSSAnimationProperties, useReducedMotion } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'

import { type LegendEntry } from './Legend'
import { type Box } from './placing'
import { type Scales } from './Plot'

interface BarSeries extends LegendEntry {
  /** One for each bin; nothing where the bin has no entry. */
  values: readonly (number | undefined)[]
}

const growing: CSSAnimationProperties = {
  animationName: { from: { transform: [{ scaleY: 0 }] }, to: { transform: [{ scaleY: 1 }] } },
  animationDuration: '1s',
  animationTimingFunction: 'ease-out',
}

interface Props {
  series: readonly BarSeries[]
  /** Side by side, and not on top of each other. */
  isGrouped: boolean
  scales: Scales
}

export function Bars({ series, isGrouped, scales: { x, y, width, height } }: Props) {
  const isStill = useReducedMotion()
  const distance = x(1) - x(0)
  const abreast = isGrouped ? series.length : 1
  // An hour is so narrow that its bars need most of it to be seen.
  const barWidth = Math.max(
    0.3 * distance,
    Math.min(8, isGrouped ? (0.9 * distance) / abreast : 0.7 * distance),
  )
  // One value for each series, in their order. Gaps and negative values count as 0, so they
  // neither lift a stack nor make the sums fail.
  const valuesAt = (bin: number) => series.map(({ values }) => Math.max(0, values[bin] ?? 0))
  return (
    <Animated.View style={[styles.bars, !isStill && growing]}>
      <Svg aria-hidden width={width} height={height}>
        {series.flatMap(({ values, color, edge }, index) =>
          values.map((value = 0, bin) => {
            if (!(value > 0)) return null
            const stack = valuesAt(bin)
            const base = isGrouped ? 0 : stack.slice(0, index).reduce((sum, part) => sum + part, 0)
            // In a stack only the highest part with a value gets round corners; zeros above it
            // don't count.
            const isTop = isGrouped || !stack.slice(index + 1).some(Boolean)
            // The group is centred on its bin: three grouped series with bars 8 wide start at -12,
            // -4 and 4 from `x(bin)`, a stack at -4.
            const left = x(bin) + barWidth * ((isGrouped ? index : 0) - abreast / 2)
            // Even a tiny value stays visible, with 2 points that rise from its base.
            const barHeight = Math.max(2, y(base) - y(base + value))
            const box = {
              left: left + 0.5,
              top: y(base) - barHeight + 0.5,
              width: barWidth - 1,
              height: barHeight,
            }
            return (
              <Path key={`${index} ${bin}`} d={outline(box, isTop)} fill={color} stroke={edge} />
            )
          }),
        )}
      </Svg>
    </Animated.View>
  )
}

function outline({ left, top, width, height }: Box, isRounded: boolean): string {
  // Held down so that both corners fit in the width and neither is taller than the bar.
  const radius = isRounded ? Math.min(width / 2, height, 6) : 0
  const corner = (down: number) => `a${radius} ${radius} 0 0 1 ${radius} ${down}`
  return `M${left} ${top + height}V${top + radius}${corner(-radius)}h${width - 2 * radius}${corner(radius)}V${top + height}Z`
}

const styles = StyleSheet.create({
  bars: { ...StyleSheet.absoluteFill, transformOrigin: 'bottom' },
})
