/*
 * Fetches a packaged file from its address and returns its bytes as base64.
 */
import { Asset } from 'expo-asset'

import { type PackagedFiles } from './types'

export const packagedFiles: PackagedFiles = {
  async readAsBase64(file) {
    const reply = await fetch(Asset.fromModule(file).uri)
    // fetch also resolves for a 404, whose body would otherwise be encoded.
    if (!reply.ok) throw new Error(`A packaged file answered with ${reply.status}`)
    const bytes = new Uint8Array(await reply.arrayBuffer())
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))
  },
}
