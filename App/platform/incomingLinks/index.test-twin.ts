/*
 * Plays the system's links for tests: `startWithLink` leaves a link that `takeStartLink` hands out
 * once, and `receiveLink` calls the current listeners at once, so a link without listeners is
 * lost.
 */
import { type IncomingLinks } from './types'

export type { IncomingLinks }

const listeners = new Set<(link: string) => void>()
let startLink: string | null = null

export function startWithLink(link: string): void {
  startLink = link
}

export function receiveLink(link: string): void {
  listeners.forEach((listener) => listener(link))
}

export const incomingLinks: IncomingLinks = {
  async takeStartLink() {
    const link = startLink
    startLink = null
    return link
  },

  onLink(listener) {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
}
