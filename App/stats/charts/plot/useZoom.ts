/*
 * Holds the zoom of a plot and the speed at which it glides on after a drag. Pinches, drags and
 * the glide start from the latest zoom and go through functions that keep the view inside the
 * plot.
 */
import { useEffect, useState } from 'react'
import { Gesture } from 'react-native-gesture-handler'

import { draggedBy, unzoomed, zoomedBy } from './zoom'

const frameLength = 1 / 60
const friction = 0.92
/** In points a second. */
const slowest = 30

/** A pinch or a double tap zooms. Only a zoomed plot takes drags: otherwise they scroll the screen. */
export function useZoom(width: number, height: number) {
  const [zoom, setZoom] = useState(unzoomed)
  const [glide, setGlide] = useState<{ x: number; y: number }>()
  const isZoomed = zoom.scale > 1

  // Each frame moves the view and sets a slower glide, which runs this effect again until the
  // speed is below `slowest`: a glide of 1000 ends after 43 frames. A new glide or leaving the
  // screen cancels the waiting frame.
  useEffect(() => {
    if (!glide || Math.hypot(glide.x, glide.y) < slowest) return
    const frame = requestAnimationFrame(() => {
      // Vertical movement is negated, since the zoom counts from the bottom and the screen from
      // the top.
      setZoom((before) =>
        draggedBy(before, (glide.x * frameLength) / width, (-glide.y * frameLength) / height),
      )
      setGlide({ x: glide.x * friction, y: glide.y * friction })
    })
    return () => cancelAnimationFrame(frame)
  }, [glide, width, height])

  const pinch = Gesture.Pinch()
    .runOnJS(true)
    .onChange(({ scaleChange, focalX, focalY }) =>
      setZoom((before) => zoomedBy(before, scaleChange, focalX / width, 1 - focalY / height)),
    )
  const doubleTap = Gesture.Tap()
    .runOnJS(true)
    .numberOfTaps(2)
    .maxDistance(20)
    .onStart(({ x, y }) =>
      setZoom(isZoomed ? unzoomed : zoomedBy(unzoomed, 2.5, x / width, 1 - y / height)),
    )
  const drag = Gesture.Pan()
    .runOnJS(true)
    .enabled(isZoomed)
    .onBegin(() => setGlide(undefined))
    .onChange(({ changeX, changeY }) =>
      setZoom((before) => draggedBy(before, changeX / width, -changeY / height)),
    )
    .onEnd(({ velocityX, velocityY }) => setGlide({ x: velocityX, y: velocityY }))

  return { zoom, isZoomed, gesture: Gesture.Simultaneous(pinch, doubleTap, drag) }
}
