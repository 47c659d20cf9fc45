/**
 * Keeps the second tap of a double tap from reaching what the first one brought forward: when a
 * screen or a dialog comes or goes right after a tap, the spot of that tap is covered for a moment.
 * Taps elsewhere get through, and so do quick taps that open nothing, as on a stepper.
 * What comes by itself takes no tap anywhere for that moment: a finger on its way was meant for what
 * was there before.
 */
import { createSignal } from '#/storage/signal'

export interface Spot {
  x: number
  y: number
}

/** What changes this long after the finger came down is taken for that tap's doing. */
const tapMemory = 700
/** Longer than the pause within a double tap, shorter than it takes to read and decide. */
const coverTime = 400
/** A browser sends its click a moment after the finger has left. */
const clickDelay = 50

let lastTap: Spot | undefined
let covered: Spot | undefined
let forgetting: ReturnType<typeof setTimeout> | undefined
let uncovering: ReturnType<typeof setTimeout> | undefined
/** Runs until she can have seen what came by itself. */
let seeing: ReturnType<typeof setTimeout> | undefined
const changes = createSignal<void>()

function cover(spot: Spot | undefined): void {
  covered = spot
  changes.emit()
}

function uncoverAfter(delay: number): void {
  clearTimeout(uncovering)
  uncovering = setTimeout(() => cover(undefined), delay)
}

export const doubleTap = {
  noteTap(spot: Spot): void {
    lastTap = spot
    clearTimeout(forgetting)
    forgetting = setTimeout(() => (lastTap = undefined), tapMemory)
  },

  /** Another screen or dialog is in front now. */
  frontChanged(): void {
    if (!lastTap) return
    cover(lastTap)
    uncoverAfter(coverTime)
  },

  /** Something else is shown now, and not because of a tap. */
  changedByItself(): void {
    clearTimeout(seeing)
    seeing = setTimeout(() => {
      seeing = undefined
      changes.emit()
    }, coverTime)
    changes.emit()
  },

  /** A tap has come down on the cover, which has to outlast that tap. */
  coverTapped(): void {
    cover(lastTap)
    uncoverAfter(coverTime)
  },
  coverReleased: (): void => uncoverAfter(clickDelay),

  covered: (): Spot | 'window' | undefined => (seeing ? 'window' : covered),
  subscribe: changes.subscribe,
}
