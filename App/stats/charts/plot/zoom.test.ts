/*
 * Zooms twofold at a quarter of the width on the top edge, then drags and pinches that view far
 * past its limits.
 */
import { draggedBy, inView, unzoomed, zoomedBy } from './zoom'

test('zooming keeps the touched place still, and no drag or pinch leaves the plot', () => {
  const zoom = zoomedBy(unzoomed, 2, 0.25, 1)
  expect(inView([0, 24], zoom.x, zoom.scale)).toEqual([3, 15])
  expect(inView([0, 10], zoom.y, zoom.scale)).toEqual([5, 10])
  expect(draggedBy(zoom, 3, -3)).toEqual({ scale: 2, x: 0, y: 0.5 })
  expect(zoomedBy(zoom, 0.1, 0.9, 0.1)).toEqual(unzoomed)
})
