import BleManager, { BleState } from 'react-native-ble-manager'

import { connect, isConnected } from './connection'
import { createScanner } from './scanner'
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
  const scanner = createScanner(start)
  listeners.add((state) => state !== 'PoweredOn' && scanner.adapterWentOff())

  return {
    state: readState,
    onStateChange,
    requestEnable: () => start().then(() => BleManager.enableBluetooth()),
    startDeviceScan: scanner.start,
    stopDeviceScan: scanner.stop,
    connect: (id) => start().then(() => connect(id)),
    isConnected,
    cancelConnection: (id) => start().then(() => BleManager.disconnect(id)),
    onDisconnect(listener) {
      const subscription = BleManager.onDisconnectPeripheral((event) => listener(event.peripheral))
      return () => subscription.remove()
    },
  }
}
