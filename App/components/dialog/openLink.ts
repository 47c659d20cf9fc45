import { links } from '#/platform/links'

const safe = /^(https?|mailto|tel):/i

/** Opens an address that came with a text. Only what a text may lead to is followed: pages, mail, calls. */
export function openLink(address: string): void {
  if (safe.test(address)) links.open(address).catch(console.warn)
}
