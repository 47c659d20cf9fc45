import { useEffect, useEffectEvent } from 'react'

import { isRtl } from '#/i18n'

import { type DesktopInput } from './desktopInput'
import { turnOf } from './scale'

/** So long after its last movement the mouse wheel counts as still. */
const stillness = 150

const pixelsPerLine = 16

const steps: Readonly<Record<string, readonly [count: number, unit: 'mark' | 'label']>> = {
  ArrowUp: [1, 'mark'],
  ArrowDown: [-1, 'mark'],
  ArrowRight: [isRtl() ? -1 : 1, 'mark'],
  ArrowLeft: [isRtl() ? 1 : -1, 'mark'],
  PageUp: [1, 'label'],
  PageDown: [-1, 'label'],
}

const edges: Readonly<Record<string, 'start' | 'end'>> = { Home: 'start', End: 'end' }

/** Lets a mouse wheel, a touchpad and the keyboard move a ruler. */
export function useDesktopInput(input: DesktopInput): void {
  const { frame, isEnabled } = input
  const begin = useEffectEvent(input.onBegin)
  const turn = useEffectEvent(input.onWheel)
  const end = useEffectEvent(input.onEnd)
  const step = useEffectEvent(input.onStep)
  const toEdge = useEffectEvent(input.onEdge)

  useEffect(() => {
    // In a browser a view is its element; the types know only the phone's.
    const element = frame.current as unknown as HTMLElement | null
    if (!element || !isEnabled) return
    const listeners = new AbortController()
    const { signal } = listeners
    let timer: ReturnType<typeof setTimeout> | undefined

    const handleWheel = (event: WheelEvent) => {
      event.preventDefault()
      if (timer === undefined) begin()
      clearTimeout(timer)
      timer = setTimeout(() => {
        timer = undefined
        end()
      }, stillness)
      const { deltaX, deltaY, deltaMode } = event
      // A wheel turned away from the hand makes more of it; a touchpad pushes the ruler sideways.
      const isSideways = Math.abs(deltaX) > Math.abs(deltaY)
      const distance = isSideways ? turnOf(isRtl()) * -deltaX : -deltaY
      turn(deltaMode === WheelEvent.DOM_DELTA_LINE ? distance * pixelsPerLine : distance)
    }

    const handleKey = (event: KeyboardEvent) => {
      const edge = edges[event.key]
      const pressed = steps[event.key]
      if (edge) toEdge(edge)
      else if (pressed) step(...pressed)
      else return
      event.preventDefault()
    }

    element.addEventListener('wheel', handleWheel, { signal, passive: false })
    element.addEventListener('keydown', handleKey, { signal })
    return () => {
      if (timer !== undefined) end()
      clearTimeout(timer)
      listeners.abort()
    }
  }, [frame, isEnabled])
}
