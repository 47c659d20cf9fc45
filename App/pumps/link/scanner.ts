/** Looks for pumps in passes, until it is stopped. */
import { type BluetoothManager, type ScannedDevice } from '#/platform/bluetooth'

import { pumpServices } from '../radio'

const passTime = 3000

export class Scanner {
  private timer?: ReturnType<typeof setInterval>
  private isScanning = false

  constructor(
    private readonly bluetooth: BluetoothManager,
    private readonly onDevice: (device: ScannedDevice) => void,
  ) {}

  startScanInterval(): void {
    this.timer ??= setInterval(() => this.scanBleDevices(), passTime)
  }

  /** A scan that is under way goes on. */
  stopScanInterval(): void {
    clearInterval(this.timer)
    this.timer = undefined
  }

  /** Ends only its own scan, never that of a screen. */
  stopScan(): void {
    if (!this.isScanning) return
    this.isScanning = false
    this.bluetooth.stopDeviceScan()
  }

  scanBleDevices(): void {
    this.stopScan()
    this.isScanning = true
    this.bluetooth.startDeviceScan(pumpServices, (error, device) => {
      if (error) this.stopScan()
      else if (device && this.isScanning) this.onDevice(device)
    })
  }
}
