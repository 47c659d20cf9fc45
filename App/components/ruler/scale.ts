/**
 * Where the marks of a ruler stand, and what it reads. A place is the way from 0 to the marker in
 * points, in either direction of writing.
 */
export interface Scale {
  /** From one mark to the next: in points, and as an amount. */
  readonly gap: number
  readonly step: number
  readonly maximum: number
  /** A mark at every multiple of it is long and has its number. */
  readonly range: number
  readonly decimals: number
  /** Reads between the marks too. Otherwise the mark at or below the marker counts. */
  readonly isFine: boolean
  /** The ruler stops there, where it lies below the maximum. */
  readonly restrictPoint?: number
}

export interface Mark {
  readonly index: number
  readonly value: number
  readonly isLabelled: boolean
}

/** 0.15 is 2.9999999999999996 steps of 0.05. */
const tolerance = 1e-6

const toMark = (steps: number) => Math.floor(steps + tolerance)

function rounded({ decimals }: Scale, value: number): number {
  return Number(value.toFixed(decimals))
}

function greatest({ maximum, restrictPoint }: Scale): number {
  return restrictPoint ? Math.min(restrictPoint, maximum) : maximum
}

/** The furthest place. */
export function endOf(scale: Scale): number {
  return (greatest(scale) / scale.step) * scale.gap
}

/** An amount beyond either end stands at that end. */
export function placeOf(scale: Scale, value: number): number {
  if (value >= greatest(scale)) return endOf(scale)
  const steps = Math.max(0, value) / scale.step
  return (scale.isFine ? steps : toMark(steps)) * scale.gap
}

export function readAt(scale: Scale, place: number): number {
  if (place >= endOf(scale)) return greatest(scale)
  const steps = Math.max(0, place) / scale.gap
  const value = (scale.isFine ? steps : toMark(steps)) * scale.step
  return Math.min(rounded(scale, value), greatest(scale))
}

/** The next mark in that direction: a step from between two marks goes to the nearer end of the gap. */
export function markBeyond(scale: Scale, value: number, steps: number): number {
  const position = value / scale.step
  const from = steps > 0 ? toMark(position) : -toMark(-position)
  return Math.min(Math.max(0, rounded(scale, (from + steps) * scale.step)), greatest(scale))
}

/** The marks between two places. */
export function marksBetween(scale: Scale, from: number, to: number): Mark[] {
  const first = Math.max(0, Math.ceil(from / scale.gap))
  const last = Math.min(toMark(scale.maximum / scale.step), Math.floor(to / scale.gap))
  const marksPerLabel = Math.round(scale.range / scale.step)
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, position) => {
    const index = first + position
    return {
      index,
      value: rounded(scale, index * scale.step),
      isLabelled: index % marksPerLabel === 0,
    }
  })
}

/**
 * Which way a movement on the screen turns the ruler: its greater amounts lie ahead in the direction
 * of writing, and come to the marker when the finger moves the other way.
 */
export function turnOf(isRtl: boolean): 1 | -1 {
  return isRtl ? 1 : -1
}
