/** The browser's views draw no refresh control. This one follows a finger or the mouse. */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native'

import { ignoreNextClick } from '../standIns/ignoreNextClick'

/** The height of the spinner's room; a pull that opens all of it refreshes. */
const room = 56
/** The list follows the pointer at this share of its way. */
const resistance = 0.5
const slop = 10

/** The scrolling view hands itself over as the child. */
export function PullToRefresh(props: RefreshControlProps) {
  const { refreshing, onRefresh, tintColor, style, children } = props
  const area = useRef<HTMLDivElement>(null)
  const [pulled, setPulled] = useState(0)

  const release = useEffectEvent((distance: number) => {
    setPulled(0)
    if (distance >= room && !refreshing) onRefresh?.()
  })
  useEffect(() => {
    if (area.current) return watchPull(area.current, setPulled, (distance) => release(distance))
  }, [])

  const opened = refreshing ? room : Math.min(pulled, room * 1.5)
  return (
    <View style={[style, styles.frame]}>
      {opened > 0 && (
        <View style={[styles.spinner, { height: opened, opacity: opened / room }]}>
          <ActivityIndicator aria-label={props['aria-label']} color={tintColor} />
        </View>
      )}
      <div ref={area} style={{ ...column, transform: `translateY(${opened}px)` }}>
        {children}
      </div>
    </View>
  )
}

type Report = (distance: number) => void

/** Touches are followed as such: a browser ends a finger's pointer events once it may scroll. */
function watchPull(area: HTMLElement, onPull: Report, onRelease: Report): () => void {
  let start: { x: number; y: number } | undefined
  let distance: number | undefined

  const pointOf = (event: MouseEvent | TouchEvent) => {
    const point = 'touches' in event ? event.touches[0] : event
    return { x: point?.clientX ?? 0, y: point?.clientY ?? 0 }
  }
  const begin = (event: MouseEvent | TouchEvent) => {
    const isAtTop = (area.firstElementChild?.scrollTop ?? 0) <= 0
    start = isAtTop && !('button' in event && event.button) ? pointOf(event) : undefined
  }
  const move = (event: MouseEvent | TouchEvent) => {
    if (!start) return
    const { x, y } = pointOf(event)
    const down = y - start.y
    if (distance === undefined && down < slop) {
      // It has become a swipe or a scroll.
      if (Math.abs(x - start.x) > slop || down < -slop) start = undefined
      return
    }
    distance = Math.max(0, down * resistance)
    onPull(distance)
  }
  const end = ({ type }: Event) => {
    if (distance !== undefined) {
      ignoreNextClick()
      onRelease(type === 'touchcancel' ? 0 : distance)
    }
    start = distance = undefined
  }

  const watching = new AbortController()
  const options = { signal: watching.signal, capture: true, passive: true }
  area.addEventListener('mousedown', begin, options)
  area.addEventListener('touchstart', begin, options)
  window.addEventListener('mousemove', move, options)
  window.addEventListener('touchmove', move, options)
  for (const type of ['mouseup', 'touchend', 'touchcancel']) {
    window.addEventListener(type, end, options)
  }
  // The mouse would drag a picture out of the list instead.
  area.addEventListener('dragstart', (event) => event.preventDefault(), { signal: watching.signal })
  return () => watching.abort()
}

const column = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
  userSelect: 'none',
} as const

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  spinner: { position: 'absolute', top: 0, start: 0, end: 0, justifyContent: 'center' },
})
