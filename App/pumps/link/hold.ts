/** A screen that searches or pairs needs the radio for itself, so it holds the link off. */
import { createSignal } from '#/storage/signal'

const holds = new Set<object>()
const changes = createSignal<void>()

export const isLinkHeld = () => holds.size > 0

export const onHoldChange = changes.subscribe

/** The link lets go of its pump at once, and doesn't scan until the returned function is called. */
export function holdPumpLink(): () => void {
  const hold = {}
  holds.add(hold)
  changes.emit()
  return () => {
    if (holds.delete(hold)) changes.emit()
  }
}
