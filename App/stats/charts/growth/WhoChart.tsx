/*
 * Draws the baby's measurements over the percentile curves and lets a tap highlight the nearest
 * point. Points and curves share one age axis, counted in the steps of the chosen scale, and from
 * them come the ranges of both axes. Plot supplies the scales that turn ages and values into
 * positions; Lines, Highlight and the spoken boxes all draw with these, so they stay aligned. A
 * tap goes back through the same scales to the id of a point, the only state kept here.
 */
import { area, line } from 'd3-shape'
import { useState } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { paint } from '#/Images/Disc'
import { roundTo } from '#/shell/units'
import { type Tracking } from '#/storage/records'

import { chartPalette } from '../chartPalette'
import { numberAxis } from '../plot/axes'
import { Spoken } from '../plot/Label'
import { Legend } from '../plot/Legend'
import { type Place, Plot, type Scales } from '../plot/Plot'
import { Highlight, nearestTo } from './Highlight'
import {
  ageScales,
  axisStart,
  type Chosen,
  curveOf,
  type Percentile,
  percentiles,
  type Point,
  pointsOf,
  type Sex,
} from './whoCurves'

/**
 * Percentiles equally far from the median share a colour. The labels must differ, as they also
 * serve as keys and begin the ids of the curves' points.
 */
const looks: Record<Percentile, { label: string; color: string }> = {
  3: { label: '3rd', color: chartPalette.cyanGrey },
  15: { label: '15th', color: chartPalette.lightCyanGrey },
  50: { label: '50th', color: chartPalette.midCyanGrey },
  85: { label: '85th', color: chartPalette.lightCyanGrey },
  97: { label: '97th', color: chartPalette.cyanGrey },
}

interface Curve {
  label: string
  color: string
  /**
   * The index is the age: `values[4]` belongs to week 4 or month 4, depending on the scale.
   */
  values: number[]
}

interface Props {
  entries: readonly Tracking[]
  birthday: string
  /** Without one there are no curves. */
  sex: Sex | undefined
  chosen: Chosen
  unit: string
}

/** The baby's weight or length since birth, over the WHO's percentile curves. */
export function WhoChart({ entries, birthday, sex, chosen, unit }: Props) {
  const window = useWindowDimensions()
  // An id, and not the point itself, so that the highlight follows its point when units or entries
  // change and vanishes when the point is gone.
  const [highlightedId, setHighlightedId] = useState<string>()
  // Sorted by age, which the line through them and the reading of the last one below rely on.
  const points = pointsOf(entries, birthday, chosen)
  // Ordered from the 3rd to the 97th percentile; the code below takes the first as the lowest
  // curve and the last as the highest.
  const curves = sex
    ? percentiles.map((percentile) => ({
        ...looks[percentile],
        values: curveOf(chosen, sex, percentile),
      }))
    : []
  // Each value of a curve can be tapped as well, under an id such as '50th 7'.
  const tappable = [
    ...points,
    ...curves.flatMap(({ label, values }) =>
      values.map((value, age) => ({ id: `${label} ${age}`, age, value })),
    ),
  ]
  const highlighted = tappable.find(({ id }) => id === highlightedId)
  const highlight = (place: Place, scales: Scales) => {
    // The baby's own points lie among those of the curves, and are what a finger aims at.
    const id = (nearestTo(place, points, scales) ?? nearestTo(place, tappable, scales))?.id
    // A second tap on the same point clears the highlight, and so does a tap with nothing in
    // reach.
    setHighlightedId((before) => (id === before ? undefined : id))
  }
  const { lastAge } = ageScales[chosen.ageScale]
  const ageTitle = t(chosen.ageScale === 'weekly' ? 'chart.age' : 'chart_month.age')
  const bottom = axisStart(chosen.measure, points, curves[0]?.values ?? [])
  // `bottom + 2` keeps a range when there are neither curves nor points: from 0, the highest is 2,
  // and with the 6% of headroom added below, 2.12 is rounded up to an axis end of 3.
  const highest = Math.max(
    bottom + 2,
    ...(curves.at(-1)?.values ?? []),
    ...points.map(({ value }) => value),
  )
  // The x range leaves a margin on both sides and grows for a point past the table: the weekly
  // axis runs from -0.3 to 13.4, but to 14.4 with a point at age 14. Its labels still end at 13.
  // The spoken boxes are centred on the baby's points; the curves are hidden from screen readers.
  return (
    <>
      <Legend
        entries={[
          { label: 'baby', color: chartPalette.yellow },
          ...curves.map((curve) => ({ ...curve, edge: chartPalette.cyanGrey })),
        ]}
      />
      <Plot
        // Turning the phone gives up the zoom.
        key={window.width > window.height ? 'landscape' : 'portrait'}
        zoomsX
        onTap={highlight}
        xRange={[-0.3, Math.max(lastAge, points.at(-1)?.age ?? 0) + 0.4]}
        xLabels={Array.from({ length: lastAge + 1 }, (_, age) => String(age))}
        yAxis={numberAxis([bottom, Math.ceil(highest + (highest - bottom) * 0.06)], 2)}
        unitLeft={unit}
      >
        {(scales) => (
          <>
            <Lines curves={curves} points={points} scales={scales} />
            {highlighted && <Highlight point={highlighted} scales={scales} />}
            {points.map(({ id, age, value }) => (
              <Spoken
                key={id}
                box={{ left: scales.x(age) - 4, top: scales.y(value) - 4, width: 8, height: 8 }}
                label={`${ageTitle} ${roundTo(1, age)}: ${value} ${unit}`}
              />
            ))}
          </>
        )}
      </Plot>
      <AppText font="regular_12" color="secondaryText" align="center">
        {ageTitle}
      </AppText>
    </>
  )
}

/**
 * Later paths cover earlier ones: first the band, then the curves, the dashed median, and the
 * baby's line with its points on top.
 */
function Lines({ curves, points, scales }: { curves: Curve[]; points: Point[]; scales: Scales }) {
  const { surface, pick } = useAppearance()
  const { x, y, width, height } = scales
  // A curve holds values alone, so the index that d3 passes as second argument serves as the age.
  const curveLine = line<number>((_, age) => x(age), y)
  const babyLine = line<Point>(
    ({ age }) => x(age),
    ({ value }) => y(value),
  )
  const lowest = curves[0]?.values ?? []
  // Fills the space between the lowest curve and the one it is called with, the highest. The two
  // are paired by index, so they need the same ages.
  const band = area<number>(
    (_, age) => x(age),
    (_, age) => y(lowest[age] ?? 0),
    y,
  )
  // For an empty list d3 returns null instead of a path; the empty strings stand in for that when
  // the sex is unknown or there are no points.
  return (
    <Svg aria-hidden width={width} height={height} style={styles.lines}>
      <Path
        d={band(curves.at(-1)?.values ?? []) ?? ''}
        fill={chartPalette.cyanGrey}
        fillOpacity={0.08}
      />
      {curves.map(({ label, color, values }) => (
        <Path key={label} d={curveLine(values) ?? ''} fill="none" stroke={color} />
      ))}
      {/* The median's own colour is too faint to follow. */}
      <Path
        d={curveLine(curves[percentiles.indexOf(50)]?.values ?? []) ?? ''}
        fill="none"
        stroke={chartPalette.cyanGrey}
        strokeDasharray="4 4"
      />
      <Path
        d={babyLine(points) ?? ''}
        fill="none"
        stroke={chartPalette.yellow}
        strokeWidth={2}
        strokeLinejoin="round"
      />
      {points.map(({ id, age, value }) => (
        <Circle
          key={id}
          cx={x(age)}
          cy={y(value)}
          r={3.5}
          fill={chartPalette.yellow}
          stroke={pick(paint.ink, surface)}
        />
      ))}
    </Svg>
  )
}

/**
 * Laid over the plot from its top, as Highlight is, so that both use the same coordinates.
 */
const styles = StyleSheet.create({ lines: { position: 'absolute', top: 0 } })
