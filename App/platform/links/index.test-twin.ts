/** A phone without other apps: web addresses open, and whatever a test adds. */
import { type Links } from './types'

export type { Links }

let schemes = ['https:', 'http:']

/** Every address opened so far. */
export const openedAddresses: string[] = []

export function installAppFor(scheme: string): void {
  schemes = [...schemes, scheme]
}

export const links: Links = {
  canOpen: async (address) => schemes.some((scheme) => address.startsWith(scheme)),
  async open(address) {
    openedAddresses.push(address)
  },
}
