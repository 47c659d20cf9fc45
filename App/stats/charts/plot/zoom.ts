/** Which part of a plot is in view. All lengths are parts of its width or height, from the bottom left. */

export type Range = readonly [from: number, to: number]

export interface Zoom {
  scale: number
  x: number
  y: number
}

export const unzoomed: Zoom = { scale: 1, x: 0, y: 0 }

const largestScale = 8

const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)

function inside({ scale, x, y }: Zoom): Zoom {
  const last = 1 - 1 / scale
  return { scale, x: clamp(x, 0, last), y: clamp(y, 0, last) }
}

/** What lies under the fingers stays there. */
export function zoomedBy(zoom: Zoom, factor: number, x: number, y: number): Zoom {
  const scale = clamp(zoom.scale * factor, 1, largestScale)
  const lost = 1 / zoom.scale - 1 / scale
  return inside({ scale, x: zoom.x + x * lost, y: zoom.y + y * lost })
}

export function draggedBy({ scale, ...start }: Zoom, x: number, y: number): Zoom {
  return inside({ scale, x: start.x - x / scale, y: start.y - y / scale })
}

export function inView([from, to]: Range, start: number, scale: number): Range {
  return [from + (to - from) * start, from + (to - from) * (start + 1 / scale)]
}
