import { type BluetoothManager, type ScannedDevice } from '#/platform/bluetooth'
import { now } from '#/platform/clock'

import { pumpServices } from '../radio'
import { asFoundPump } from './pairingRules'

export const searchDuration = 11_520

/** How long other pumps have to answer after the first one, which took `elapsed` milliseconds. */
const waitForOthers = (elapsed: number) => (elapsed < 1800 ? 2000 : 1000)

/**
 * Looks for pumps of a model and calls `onEnd` once, with all that it has found, which may be none.
 * Returns the way to cancel it.
 */
export function searchPumps(
  manager: Pick<BluetoothManager, 'onStateChange' | 'startDeviceScan' | 'stopDeviceScan'>,
  model: string,
  onEnd: (pumps: ScannedDevice[]) => void,
): () => void {
  const start = now()
  const found = new Map<string, ScannedDevice>()
  let isOver = false
  let ending = setTimeout(end, searchDuration)

  function onReport(error: Error | null, device: ScannedDevice | null) {
    if (error) console.log('The search for pumps failed', error)
    const pump = device && asFoundPump(device, model)
    if (!pump || isOver) return
    if (found.size === 0) {
      clearTimeout(ending)
      ending = setTimeout(end, waitForOthers(now() - start))
    }
    found.set(pump.id, pump)
  }

  const stopListening = manager.onStateChange((state) => {
    if (state === 'PoweredOn') manager.startDeviceScan(pumpServices, onReport)
  })

  function cancel() {
    if (isOver) return
    isOver = true
    clearTimeout(ending)
    stopListening()
    manager.stopDeviceScan()
  }

  function end() {
    cancel()
    onEnd([...found.values()])
  }

  return cancel
}
