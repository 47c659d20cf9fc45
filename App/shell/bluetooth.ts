import { type BluetoothManager, createBluetoothManager } from '#/platform/bluetooth'

let manager: BluetoothManager | undefined

/** Holds the one Bluetooth manager of the process, which owns the one connection to a pump. */
export const BleDManager = {
  getBleManagerInstance(): BluetoothManager {
    if (!manager) {
      console.log('BLE MANAGER')
      manager = createBluetoothManager()
    }
    return manager
  },
}
