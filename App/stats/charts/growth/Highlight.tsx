import { StyleSheet } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'

import { useAppearance } from '#/components/appearance'

import { type Place, type Scales } from '../plot/Plot'
import { type Point } from './whoCurves'

/** How far from a point a tap may land. */
const reach = 22

/** The point that a tap means; none if all are out of reach. */
export function nearestTo(tap: Place, points: readonly Point[], { x, y }: Scales) {
  const distance = ({ age, value }: Point) => Math.hypot(x(age) - tap.x, y(value) - tap.y)
  return points
    .filter((point) => distance(point) <= reach)
    .sort((one, other) => distance(one) - distance(other))
    .at(0)
}

/** A ring around a point, and lines that lead from it to both axes. */
export function Highlight({ point, scales }: { point: Point; scales: Scales }) {
  const { secondaryText } = useAppearance()
  const { width, height } = scales
  const x = scales.x(point.age)
  const y = scales.y(point.value)
  return (
    <Svg aria-hidden testID="highlight" width={width} height={height} style={styles.overlay}>
      <Path d={`M0 ${y}H${width}M${x} 0V${height}`} stroke={secondaryText} strokeWidth={0.75} />
      <Circle cx={x} cy={y} r={7} fill="none" stroke={secondaryText} strokeWidth={1.5} />
    </Svg>
  )
}

const styles = StyleSheet.create({ overlay: { position: 'absolute', top: 0 } })
