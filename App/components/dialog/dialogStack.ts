import { createContext, type ReactNode } from 'react'

import { createSignal } from '#/storage/signal'

export interface Layer {
  id: string
  label: string
  onBack?: () => void
  content: ReactNode
}

/** The open dialogs, in the order in which they opened. */
export function createDialogStack() {
  let layers: readonly Layer[] = []
  const changes = createSignal<void>()

  const change = (next: readonly Layer[]) => {
    layers = next
    changes.emit()
  }

  return {
    layers: () => layers,
    subscribe: changes.subscribe,
    /** A dialog that is open already keeps its place. */
    show(layer: Layer) {
      const place = layers.findIndex(({ id }) => id === layer.id)
      change(place < 0 ? [...layers, layer] : layers.map((old, at) => (at === place ? layer : old)))
    },
    remove: (id: string) => change(layers.filter((layer) => layer.id !== id)),
  }
}

export type DialogStack = ReturnType<typeof createDialogStack>

export const DialogStackContext = createContext<DialogStack | undefined>(undefined)
