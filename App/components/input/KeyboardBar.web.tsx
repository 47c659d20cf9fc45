import { type CSSProperties, type ReactNode, useSyncExternalStore } from 'react'
import { createPortal } from 'react-dom'

/** A browser's keyboard takes no bar: it stands at the foot of the window while its field has the focus. */
export function KeyboardBar({ id, children }: { id: string; children: ReactNode }) {
  const isOpen = useSyncExternalStore(onFocusChange, () => isBesideFocusedField(id))
  return (
    <span id={id} hidden>
      {isOpen && createPortal(<div style={foot}>{children}</div>, document.body)}
    </span>
  )
}

const foot: CSSProperties = { position: 'fixed', insetInline: 0, bottom: 0, zIndex: 10_000 }

function isBesideFocusedField(id: string): boolean {
  const field = document.getElementById(id)?.parentElement?.querySelector('input, textarea')
  return field === document.activeElement
}

function onFocusChange(listener: () => void): () => void {
  const events = ['focusin', 'focusout']
  // The focus has left the one field, and not yet reached the next, when the event comes.
  const later = () => setTimeout(listener)
  events.forEach((event) => document.addEventListener(event, later))
  return () => events.forEach((event) => document.removeEventListener(event, later))
}
