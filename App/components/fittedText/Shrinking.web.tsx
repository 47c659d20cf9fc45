import { type CSSProperties, useLayoutEffect, useRef } from 'react'

import { type ShrinkingProps } from './Shrinking'

const step = 0.04

/** Browsers ignore `adjustsFontSizeToFit`, so the text is measured and made smaller here. */
export function Shrinking({ text, minimumScale }: ShrinkingProps) {
  const ref = useRef<HTMLSpanElement>(null)

  useLayoutEffect(() => {
    const words = ref.current
    const label = words?.parentElement
    if (!words || !label?.parentElement) return
    const fit = () => {
      words.style.fontSize = ''
      for (let scale = 1 - step; scale >= minimumScale && isCut(words, label); scale -= step) {
        words.style.fontSize = `${scale}em`
      }
    }
    // It reports once before the first paint, and then whenever the room changes. Shrinking can
    // change the room itself, which an observer must not do to what it is watching.
    let frame = 0
    const room = label.parentElement
    let width: number | undefined
    const observer = new ResizeObserver(() => {
      if (room.offsetWidth === width) return
      observer.unobserve(room)
      fit()
      width = room.offsetWidth
      frame = requestAnimationFrame(() => observer.observe(room))
    })
    observer.observe(room)
    return () => {
      cancelAnimationFrame(frame)
      observer.disconnect()
    }
  }, [text, minimumScale])

  return (
    <span ref={ref} data-fitted style={style}>
      {text}
    </span>
  )
}

/** Letters may reach a little beyond their line; a hidden line is more than this. */
const overhang = 6

function isCut(words: HTMLElement, label: HTMLElement): boolean {
  // An ellipsis comes for a fraction of a pixel, which `scrollWidth` rounds away.
  const letters = new Range()
  letters.selectNodeContents(words)
  const excess = letters.getBoundingClientRect().width - words.getBoundingClientRect().width
  return excess > 0.01 || label.scrollHeight > label.clientHeight + overhang
}

const style: CSSProperties = {
  display: 'block',
  overflowX: 'clip',
  overflowWrap: 'normal',
  textOverflow: 'ellipsis',
}
