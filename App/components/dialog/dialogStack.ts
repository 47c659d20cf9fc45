import { createContext, type ReactNode } from 'react'

import { createSignal } from '#/storage/signal'

export interface Notice {
  /** Of several notices about the same, the user has to read only one. */
  about: string
  /** What its only button does. A dialog with more buttons has to be answered. */
  close?: () => void
}

export interface Layer {
  id: string
  label: string
  onBack?: () => void
  notice?: Notice
  content: ReactNode
}

/** A notice waits while the one before it is open, or the button of that one would seem dead. */
const isWaiting = ({ notice }: Layer, before: Layer | undefined) =>
  Boolean(notice?.close && before?.notice?.close)

/** The open dialogs, in the order in which they opened. */
export function createDialogStack() {
  let layers: readonly Layer[] = []
  let shown = layers
  const changes = createSignal<void>()

  const change = (next: readonly Layer[]) => {
    layers = next
    shown = next.filter((layer, place) => !isWaiting(layer, next[place - 1]))
    changes.emit()
  }

  return {
    shown: () => shown,
    subscribe: changes.subscribe,
    /** A dialog that is open already keeps its place. */
    show(layer: Layer) {
      const place = layers.findIndex(({ id }) => id === layer.id)
      change(place < 0 ? [...layers, layer] : layers.map((old, at) => (at === place ? layer : old)))
    },
    /** Closes the notices about the same, too. */
    remove(id: string) {
      const about = layers.find((layer) => layer.id === id)?.notice?.about
      const isRead = ({ notice }: Layer) => notice?.close && notice.about === about
      const read = layers.filter((layer) => layer.id !== id && isRead(layer))
      change(layers.filter((layer) => layer.id !== id && !read.includes(layer)))
      for (const { notice } of read) notice?.close?.()
    },
  }
}

export type DialogStack = ReturnType<typeof createDialogStack>

export const DialogStackContext = createContext<DialogStack | undefined>(undefined)
