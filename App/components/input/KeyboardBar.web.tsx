import { type CSSProperties, type ReactNode, useEffect, useState } from 'react'
import { createPortal } from 'react-dom'

import { barHeight } from './fieldStyles'

/** A browser's keyboard takes no bar: it stands at the foot of the window while its field has the focus. */
export function KeyboardBar({ id, children }: { id: string; children: ReactNode }) {
  const [isOpen, setOpen] = useState(false)
  useEffect(() => watchFocus(() => setOpen(isBesideFocusedField(id))), [id])
  const bar = (
    <div style={foot}>
      <style>{makeRoom}</style>
      {children}
    </div>
  )
  return (
    <span id={id} hidden>
      {isOpen && createPortal(bar, document.body)}
    </span>
  )
}

const foot: CSSProperties = { position: 'fixed', insetInline: 0, bottom: 0, zIndex: 10_000 }

/** Screens and dialogs end above the bar, as they do above a phone's keyboard. */
const makeRoom = `
  #root { max-height: calc(100% - ${barHeight}px) }
  [aria-modal] { bottom: ${barHeight}px !important }`

function isBesideFocusedField(id: string): boolean {
  const field = document.getElementById(id)?.parentElement?.querySelector('input, textarea')
  return field === document.activeElement
}

/** Waits for the end of a press, whose button would otherwise move away from under the mouse. */
function watchFocus(listener: () => void): () => void {
  let isPressing = false
  const watching = new AbortController()
  const note = ({ type }: Event) => {
    if (type.startsWith('mouse')) isPressing = type === 'mousedown'
    // The focus has left the one field, and not yet reached the next, when the event comes.
    setTimeout(() => isPressing || listener())
  }
  for (const type of ['focusin', 'focusout', 'mousedown', 'mouseup']) {
    document.addEventListener(type, note, { capture: true, signal: watching.signal })
  }
  listener()
  return () => watching.abort()
}
