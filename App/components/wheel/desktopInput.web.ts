import { useEffect, useEffectEvent, useLayoutEffect } from 'react'

import { type DesktopInput } from './desktopInput'

/** So long after the last movement a wheel turns to the nearest number. */
const settlingDelay = 120

/** A mouse that moves no further than this while its button is down clicks, and doesn't drag. */
const slack = 4

const steps: Readonly<Record<string, number>> = {
  ArrowUp: 1,
  ArrowDown: -1,
  PageUp: 5,
  PageDown: -5,
}

/**
 * What a browser's scrolling lacks: a first position, coming to rest on a number, dragging with the
 * mouse, and the arrow keys.
 */
export function useDesktopInput({ frame, scroll, start, rowHeight, onStep }: DesktopInput): void {
  const step = useEffectEvent(onStep)

  useLayoutEffect(() => {
    nodeOf(scroll.current).scrollTop = start
  }, [scroll, start])

  useEffect(() => {
    const strip = nodeOf(scroll.current)
    const wheel = frame.current as unknown as HTMLElement
    const listeners = new AbortController()
    const { signal } = listeners
    let isHeld = false
    /** The place of the strip that the mouse holds. */
    let grip = 0
    let timer: ReturnType<typeof setTimeout> | undefined

    const settleSoon = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        const y = Math.round(strip.scrollTop / rowHeight) * rowHeight
        if (!isHeld && Math.abs(strip.scrollTop - y) >= 1) scroll.current?.scrollTo({ y })
      }, settlingDelay)
    }
    const hold = () => {
      isHeld = true
    }
    const release = () => {
      isHeld = false
      settleSoon()
    }

    strip.addEventListener('scroll', settleSoon, { signal })
    strip.addEventListener('touchstart', hold, { signal, passive: true })
    strip.addEventListener('touchend', release, { signal })
    strip.addEventListener('touchcancel', release, { signal })

    strip.addEventListener(
      'pointerdown',
      ({ pointerType, clientY }) => {
        if (pointerType !== 'mouse') return
        grip = strip.scrollTop + clientY
        hold()
      },
      { signal },
    )
    strip.addEventListener(
      'pointermove',
      ({ pointerType, pointerId, clientY }) => {
        if (!isHeld || pointerType !== 'mouse') return
        // Once the strip has the pointer, letting go is no click on a row.
        if (Math.abs(grip - clientY - strip.scrollTop) > slack) strip.setPointerCapture(pointerId)
        if (strip.hasPointerCapture(pointerId)) strip.scrollTop = grip - clientY
      },
      { signal },
    )
    window.addEventListener('mouseup', release, { signal })
    strip.addEventListener('focusin', () => wheel.focus(), { signal })

    wheel.addEventListener(
      'keydown',
      (event) => {
        const rows = steps[event.key]
        if (!rows) return
        event.preventDefault()
        step(rows)
      },
      { signal },
    )

    return () => {
      clearTimeout(timer)
      listeners.abort()
    }
  }, [frame, scroll, rowHeight])
}

/** In a browser a view is its element; the types know only the phone's. */
function nodeOf(view: DesktopInput['scroll']['current']): HTMLElement {
  return view?.getScrollableNode() as unknown as HTMLElement
}
