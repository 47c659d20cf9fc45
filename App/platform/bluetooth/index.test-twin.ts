/** No device is within a unit test's reach. One that needs pumps uses `dev/pumps/Central.ts`. */
import { adapterState, requestEnable } from './browserAdapter'
import { type BluetoothManager } from './types'

export type * from './types'

export function createBluetoothManager(): BluetoothManager {
  return {
    state: async () => adapterState(),
    onStateChange(listener) {
      listener(adapterState())
      return () => {}
    },
    requestEnable,
    startDeviceScan() {},
    stopDeviceScan() {},
    connect: () => Promise.reject(new Error('The device did not answer')),
    isConnected: async () => false,
    async cancelConnection() {},
    onDisconnect: () => () => {},
  }
}
