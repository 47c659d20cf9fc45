import { createContext, type ReactNode } from 'react'

import { createSignal } from '#/storage/signal'

export interface Notice {
  /** Of several notices about the same, the user has to read only one. */
  about: string
  /** What its only button does. A dialog with more buttons has to be answered. */
  close?: () => void
  /** Tells only a cause, and is closed by the notice of what came of it. */
  isCause?: boolean
}

export interface Layer {
  id: string
  label: string
  onBack?: () => void
  comesByItself?: boolean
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

  /** Questions stay: they have to be answered. */
  function close(isRead: (layer: Layer) => boolean | undefined) {
    const read = layers.filter((layer) => layer.notice?.close && isRead(layer))
    if (read.length > 0) change(layers.filter((layer) => !read.includes(layer)))
    for (const { notice } of read) notice?.close?.()
  }

  return {
    shown: () => shown,
    subscribe: changes.subscribe,
    /** A dialog that is open already keeps its place. */
    show(layer: Layer) {
      const place = layers.findIndex(({ id }) => id === layer.id)
      if (place >= 0) return change(layers.map((old, at) => (at === place ? layer : old)))
      change([...layers, layer])
      const about = layer.notice?.about
      if (about) close(({ notice }) => notice?.isCause && notice.about !== about)
    },
    /** Closes the notices about the same, too. */
    remove(id: string) {
      const about = layers.find((layer) => layer.id === id)?.notice?.about
      change(layers.filter((layer) => layer.id !== id))
      close(({ notice }) => notice?.about === about)
    },
  }
}

export type DialogStack = ReturnType<typeof createDialogStack>

export const DialogStackContext = createContext<DialogStack | undefined>(undefined)
