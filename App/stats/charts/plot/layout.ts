/** Where the parts of a plot lie. */
import { type YAxis } from './axes'
import { type Box, widthOf } from './placing'

export interface Surroundings {
  yAxis: YAxis
  rightAxis?: YAxis
  unitLeft?: string
  unitRight?: string
}

export const gap = 6

/**
 * The 0 answers for an empty list, where the maximum would be minus infinity.
 */
export const widestOf = (texts: readonly string[]) => Math.max(0, ...texts.map(widthOf))

/** The labels of a y axis grow with the font until they would take this part of the chart. */
const widestAxis = 0.34

function columnOf(axis: YAxis | undefined, chartWidth: number, textScale: number) {
  if (!axis) return { width: 0, textScale }
  // The '0.0' keeps room for three characters, 21.6 points, even where each label is shorter.
  const natural = widestOf(['0.0', ...axis.ticks(axis.range).map(axis.label)])
  // In a chart 300 wide, labels of 72 may grow to 102, so a text scale of 2 becomes about 1.42. It
  // doesn't fall below 1, even if the labels then take more than their part.
  const fitting = Math.max(1, Math.min(textScale, (chartWidth * widestAxis) / natural))
  return { width: natural * fitting, textScale: fitting }
}

export function layOut(
  { yAxis, rightAxis, unitLeft, unitRight }: Surroundings,
  { width, textScale, lineHeight }: { width: number; textScale: number; lineHeight: number },
) {
  const left = { ...columnOf(yAxis, width, textScale), left: unitLeft ? lineHeight : 0 }
  const rightColumn = columnOf(rightAxis, width, textScale)
  const right = { ...rightColumn, left: width - rightColumn.width - (unitRight ? lineHeight : 0) }
  const start = left.left + left.width + gap
  // Half a line stays free above, because the label of the topmost value is centred on its line.
  const area: Box = {
    left: start,
    top: lineHeight / 2 + gap,
    width: right.left - gap - start,
    height: Math.round(80 + 100 * textScale),
  }
  return { area, columns: { left, right } }
}
