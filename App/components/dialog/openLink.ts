import { Linking } from 'react-native'

const safe = /^(https?|mailto|tel):/i

/** Opens an address that came with a text. Only what a text may lead to is followed: pages, mail, calls. */
export function openLink(address: string): void {
  if (safe.test(address)) Linking.openURL(address).catch(console.warn)
}
