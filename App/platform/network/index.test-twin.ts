/** A network that the test switches on and off. */
import { type Network } from './types'

export type { Network }

let connected = true
const listeners = new Set<(isConnected: boolean) => void>()

export function setConnected(isConnected: boolean): void {
  if (isConnected === connected) return
  connected = isConnected
  // Goes over a copy: a listener added by a callback has already heard the new state from
  // `onChange`, and a live set would call it again.
  for (const listener of [...listeners]) listener(isConnected)
}

export const network: Network = {
  isConnected: async () => connected,
  onChange(listener) {
    listeners.add(listener)
    listener(connected)
    return () => listeners.delete(listener)
  },
  // Here any connection counts as Wi-Fi.
  onWifiChange: (listener) => network.onChange(listener),
}
