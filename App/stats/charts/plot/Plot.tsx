/*
 * Puts axes, grid, labels and gestures around whatever its children draw. The layout gives the
 * area between the axes, the zoom picks the part of each range that is in view, and the scales
 * made from both serve the grid, labels, children and tap handler, so that they agree on every
 * place. Column widths come from the full ranges, so zooming doesn't move the area. Grid and
 * children are clipped to it, while the labels lie outside.
 */
import { type ScaleLinear, scaleLinear } from 'd3-scale'
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Svg, { Line } from 'react-native-svg'

import { useAppearance } from '#/components/appearance'

import { labelStep, type YAxis } from './axes'
import { Label } from './Label'
import { gap, layOut, type Surroundings, widestOf } from './layout'
import { alignAt, placed, useChartSize, widthOf } from './placing'
import { useZoom } from './useZoom'
import { inView, type Range } from './zoom'

/** From values to places in the area between the axes. */
export interface Scales {
  x: ScaleLinear<number, number>
  /**
   * Runs from `height` down to 0, since places on the screen count from the top: the least value
   * in view lies at the bottom.
   */
  y: ScaleLinear<number, number>
  width: number
  height: number
}

export interface Place {
  x: number
  y: number
}

interface Props extends Surroundings {
  xRange: Range
  /** One for each whole position from 0. */
  xLabels: readonly string[]
  /** None of them is left out where room is short: they grow less with the font. */
  keepsAllLabels?: boolean
  /** A second line under them, each text centred on its position. */
  captions?: readonly { text: string; at: number }[]
  /** Otherwise all of the x axis stays in view. */
  zoomsX?: boolean
  /** Gets the tapped place in the area between the axes. */
  onTap?: (place: Place, scales: Scales) => void
  children: (scales: Scales) => ReactNode
}

/** The axes, grid and zoom around bars or curves. */
export function Plot(props: Props) {
  const { xRange, xLabels, keepsAllLabels, captions = [], zoomsX, onTap, children } = props
  const { yAxis, rightAxis, unitLeft, unitRight } = props
  const { line, secondaryText } = useAppearance()
  const size = useChartSize()
  const { textScale, lineHeight } = size
  const { area, columns } = layOut(props, size)
  const { width, height } = area
  const { zoom, isZoomed, gesture: zooming } = useZoom(width, height)

  // With a range of 0 to 24, a scale of 2 and a start of 0.25, the positions 6 to 18 fill the
  // width.
  const x = scaleLinear(zoomsX ? inView(xRange, zoom.x, zoom.scale) : xRange, [0, width])
  // Both y axes go through the same zoom, each with its own range, so they stay in step. Ticks are
  // asked for the part in view, which lets an axis choose finer ones once zoomed.
  const vertical = (axis: YAxis) => {
    const range = inView(axis.range, zoom.y, zoom.scale)
    return { y: scaleLinear(range, [height, 0]), ticks: axis.ticks(range) }
  }
  const { y, ticks } = vertical(yAxis)
  const scales = { x, y, width, height }
  const tap = Gesture.Tap()
    .runOnJS(true)
    .enabled(onTap !== undefined)
    .maxDistance(10)
    .onStart((place) => onTap?.(place, scales))
  // The tap runs beside the zoom gestures and doesn't wait to see whether a second tap follows.
  const gesture = Gesture.Simultaneous(zooming, tap)

  const yLabels = (axis: YAxis, side: 'left' | 'right') => {
    // The scale is taken out, so that only the column's place and width are spread into the box.
    const { textScale: cap, ...column } = columns[side]
    const own = vertical(axis)
    return own.ticks.map((value) => (
      <Label
        key={value}
        box={{ ...column, top: area.top + own.y(value) - lineHeight / 2, height: lineHeight }}
        align={alignAt(side === 'left' ? 'right' : 'left')}
        maxFontSizeMultiplier={cap}
      >
        {axis.label(value)}
      </Label>
    ))
  }

  // Measured after the zoom: the further in, the more labels find room.
  const distance = x(1) - x(0)
  const widest = widestOf(xLabels)
  // Where all labels stay, the font gives way, but not below its usual size. With 40 points
  // between positions and a widest label of 28.8, a text scale of 1.5 is cut to 40 / 32.8, about
  // 1.22.
  const xScale = keepsAllLabels
    ? Math.max(1, Math.min(textScale, distance / (widest + 4)))
    : textScale
  // Labels 36 wide need 42 with the gap; at 15 points between positions every third one is shown,
  // as 3 * 15 is 45.
  const step = keepsAllLabels ? 1 : labelStep(widest * xScale + gap, distance)
  // Row 0 holds the labels of the x axis and row 1 the captions, both centred on their position.
  const below = (at: number, row: number, boxWidth: number) => ({
    left: area.left + x(at) - boxWidth / 2,
    top: area.top + height + gap + row * lineHeight,
    width: boxWidth,
    height: lineHeight,
  })
  const rows = captions.length > 0 ? 2 : 1
  // One line wide and as tall as the area; the label turns its text to run along it.
  const unitAt = (left: number) => ({ ...area, left, width: lineHeight })

  return (
    <View onLayout={size.onLayout} style={{ height: area.top + height + gap + rows * lineHeight }}>
      {unitLeft && (
        <Label isTurned box={unitAt(0)}>
          {unitLeft}
        </Label>
      )}
      {unitRight && (
        <Label isTurned box={unitAt(size.width - lineHeight)}>
          {unitRight}
        </Label>
      )}
      {yLabels(yAxis, 'left')}
      {rightAxis && yLabels(rightAxis, 'right')}
      {xLabels.map(
        (label, at) =>
          at % step === 0 &&
          x(at) >= 0 &&
          x(at) <= width && (
            <Label
              key={at}
              box={below(at, 0, Math.min(step * distance, widest * xScale + gap))}
              maxFontSizeMultiplier={xScale}
            >
              {label}
            </Label>
          ),
      )}
      {captions.map(({ text, at }) => (
        <Label key={text} box={below(at, 1, widthOf(text) * textScale + 2 * gap)}>
          {text}
        </Label>
      ))}
      <GestureHandlerRootView style={placed(area)}>
        <GestureDetector gesture={gesture} touchAction={isZoomed ? 'none' : 'pan-y'}>
          <View collapsable={false} style={styles.area}>
            <Svg aria-hidden width={width} height={height}>
              {ticks.map((value) => (
                <Line
                  key={value}
                  x2={width}
                  y1={y(value) + 0.5}
                  y2={y(value) + 0.5}
                  stroke={line}
                  strokeDasharray="2 3"
                />
              ))}
              <Line x2={width} y1={height} y2={height} stroke={secondaryText} />
            </Svg>
            {children(scales)}
          </View>
        </GestureDetector>
      </GestureHandlerRootView>
    </View>
  )
}

const styles = StyleSheet.create({ area: { flex: 1, overflow: 'hidden' } })
