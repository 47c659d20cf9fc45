/**
 * The browser's adapter. It is on until the entry "bluetooth:adapter" of the page's storage names
 * another state; a change made from outside the page is noticed at once.
 */
import { type AdapterState, type BluetoothManager } from './types'

export type * from './types'

const key = 'bluetooth:adapter'
const states: readonly AdapterState[] = [
  'Unknown',
  'Resetting',
  'Unsupported',
  'Unauthorized',
  'PoweredOff',
  'PoweredOn',
]

function adapterState(): AdapterState {
  const stored = localStorage.getItem(key)
  return states.find((state) => state === stored) ?? 'PoweredOn'
}

export function createBluetoothManager(): BluetoothManager {
  return {
    async state() {
      return adapterState()
    },
    onStateChange(listener) {
      const report = (event: StorageEvent) => {
        if (event.key === key) listener(adapterState())
      }
      window.addEventListener('storage', report)
      listener(adapterState())
      return () => window.removeEventListener('storage', report)
    },
    // No device is within the browser's reach, so a scan finds none.
    startDeviceScan() {},
    stopDeviceScan() {},
    async requestEnable() {},
    connect: () => Promise.reject(new Error('The device is out of range')),
    isConnected: async () => false,
    async cancelConnection() {},
    onDisconnect: () => () => {},
  }
}
