import { type CSSProperties, type ReactNode, useSyncExternalStore } from 'react'
import { createPortal } from 'react-dom'

/** A browser's keyboard takes no bar: it stands at the foot of the window while a field has the focus. */
export function KeyboardBar({ children }: { id: string; children: ReactNode }) {
  const isOpen = useSyncExternalStore(onFocusChange, hasFieldFocus)
  return isOpen && createPortal(<div style={foot}>{children}</div>, document.body)
}

const foot: CSSProperties = { position: 'fixed', insetInline: 0, bottom: 0, zIndex: 10_000 }

function hasFieldFocus(): boolean {
  return document.activeElement?.matches('input, textarea') ?? false
}

function onFocusChange(listener: () => void): () => void {
  const events = ['focusin', 'focusout']
  // The focus has left the one field, and not yet reached the next, when the event comes.
  const later = () => setTimeout(listener)
  events.forEach((event) => document.addEventListener(event, later))
  return () => events.forEach((event) => document.removeEventListener(event, later))
}
