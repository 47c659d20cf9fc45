import { scaleLinear } from 'd3-scale'

import { roundTo } from '#/shell/units'

import { type Range } from './zoom'

export interface YAxis {
  range: Range
  /** The values that get a line and a label, in the part that is in view. */
  ticks: (inView: Range) => number[]
  label: (value: number) => string
}

const tickCount = 5

/** Round values, at least `leastStep` apart. */
export function numberAxis(range: Range, leastStep = 0): YAxis {
  return {
    range,
    ticks: ([from, to]) =>
      scaleLinear()
        .domain([from, to])
        .ticks(Math.min(tickCount, Math.max(1, (to - from) / leastStep))),
    label: (value) => String(roundTo(3, value)),
  }
}

/** From 0 to a round value that holds the largest. A period of zeros still gets an axis. */
export function rangeFor(largest: number): Range {
  const [, top = 1] = scaleLinear()
    .domain([0, largest > 0 ? largest : 1])
    .nice(tickCount)
    .domain()
  return [0, top]
}

/** Only every n-th label is shown, so that they don't touch. This is n, a divisor of 12 hours. */
export function labelStep(labelWidth: number, distance: number): number {
  return [1, 2, 3, 4, 6].find((step) => step * distance >= labelWidth) ?? 12
}
