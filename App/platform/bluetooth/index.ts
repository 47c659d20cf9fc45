import { type EventSubscription } from 'react-native'
import BleManager, { BleState } from 'react-native-ble-manager'

import { manufacturerDataAsSent } from './manufacturerData'
import { type AdapterState, type BluetoothManager } from './types'

export type * from './types'

const stateNames: Record<BleState, AdapterState> = {
  [BleState.Unknown]: 'Unknown',
  [BleState.Resetting]: 'Resetting',
  [BleState.Unsupported]: 'Unsupported',
  [BleState.Unauthorized]: 'Unauthorized',
  [BleState.Off]: 'PoweredOff',
  [BleState.TurningOn]: 'PoweredOff',
  [BleState.TurningOff]: 'PoweredOff',
  [BleState.On]: 'PoweredOn',
}

let current: AdapterState | undefined
const listeners = new Set<(state: AdapterState) => void>()

/** The library reports to everyone whenever anyone asks; listeners hear of changes alone. */
function report(state: AdapterState) {
  if (state === current) return
  current = state
  listeners.forEach((listener) => listener(state))
}

/** Starts the library once. On iOS the first start ever asks the user for the Bluetooth permission. */
let started: Promise<void> | undefined
function start(): Promise<void> {
  started ??= BleManager.start({ showAlert: false }).then(() => {
    BleManager.onDidUpdateState(({ state }) => report(stateNames[state]))
  })
  return started
}

async function readState(): Promise<AdapterState> {
  const state = await start().then(
    async () => stateNames[await BleManager.checkState()],
    () => 'Unsupported' as const,
  )
  report(state)
  return state
}

function onStateChange(listener: (state: AdapterState) => void): () => void {
  listeners.add(listener)
  const known = current
  if (known) queueMicrotask(() => listeners.has(listener) && listener(known))
  else void readState()
  return () => void listeners.delete(listener)
}

/** iOS tells whether Bluetooth may be used only through the adapter's state, and that once the user has answered. */
export function bluetoothAuthorization(): Promise<'granted' | 'blocked' | 'unavailable'> {
  return new Promise((resolve) => {
    const stop = onStateChange((state) => {
      if (state === 'Unknown' || state === 'Resetting') return
      stop()
      resolve(
        state === 'Unauthorized' ? 'blocked' : state === 'Unsupported' ? 'unavailable' : 'granted',
      )
    })
  })
}

export function createBluetoothManager(): BluetoothManager {
  let found: EventSubscription | undefined

  function stopDeviceScan() {
    found?.remove()
    found = undefined
    // Without an adapter there is no scan to stop, which the library reports as a failure.
    BleManager.stopScan().catch(() => {})
  }

  return {
    state: readState,
    onStateChange,
    startDeviceScan(serviceUUIDs, listener) {
      found?.remove()
      const seen = new Set<string>()
      found = BleManager.onDiscoverPeripheral(({ id, name, advertising }) => {
        if (seen.has(id)) return
        seen.add(id)
        listener(null, {
          id,
          name: name ?? null,
          localName: advertising.localName ?? null,
          manufacturerData: manufacturerDataAsSent(advertising.manufacturerData),
        })
      })
      start()
        .then(() => BleManager.scan({ serviceUUIDs: [...serviceUUIDs], allowDuplicates: false }))
        .catch((reason) => listener(new Error(String(reason)), null))
    },
    stopDeviceScan,
  }
}
