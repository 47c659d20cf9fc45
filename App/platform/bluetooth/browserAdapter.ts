/**
 * The browser's adapter. It is on until the entry "bluetooth:adapter" of the page's storage names
 * another state; a change made from outside the page is noticed at once.
 */
import { isIos } from '#/platform/os'

import { button, showDialog } from '../standIns/systemDialog'
import { type AdapterState } from './types'

const key = 'bluetooth:adapter'
const states: readonly AdapterState[] = [
  'Unknown',
  'Resetting',
  'Unsupported',
  'Unauthorized',
  'PoweredOff',
  'PoweredOn',
]

export function adapterState(): AdapterState {
  const stored = localStorage.getItem(key)
  return states.find((state) => state === stored) ?? 'PoweredOn'
}

export function onStateChange(listener: (state: AdapterState) => void): () => void {
  const report = (event: StorageEvent) => {
    if (event.key === key) listener(adapterState())
  }
  window.addEventListener('storage', report)
  listener(adapterState())
  return () => window.removeEventListener('storage', report)
}

export function requestEnable(): Promise<void> {
  if (isIos) return Promise.reject(new Error('Not supported'))
  return new Promise((resolve, reject) => {
    const dialog = showDialog(
      'The app wants to turn on Bluetooth',
      button('Allow', () => {
        dialog.close()
        localStorage.removeItem(key)
        // A page doesn't hear of its own changes.
        window.dispatchEvent(new StorageEvent('storage', { key }))
        resolve()
      }),
      button('Deny', () => {
        dialog.close()
        reject(new Error('The user refused'))
      }),
    )
  })
}
