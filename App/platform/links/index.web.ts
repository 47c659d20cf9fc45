import { type Links } from './types'

export type { Links }

const schemes: readonly string[] = ['http:', 'https:', 'mailto:', 'tel:', 'sms:']

/** A browser doesn't tell which apps are installed, so only what every system opens counts. */
export const links: Links = {
  canOpen: async (address) => URL.canParse(address) && schemes.includes(new URL(address).protocol),
  async open(address) {
    window.open(address, '_blank', 'noopener')
  },
}
