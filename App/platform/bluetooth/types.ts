/** Only "PoweredOn" means that pumps can be reached. */
export type AdapterState =
  'Unknown' | 'Resetting' | 'Unsupported' | 'Unauthorized' | 'PoweredOff' | 'PoweredOn'

/** A device as its advertisement describes it. */
export interface ScannedDevice {
  /** The Bluetooth address on Android, an identifier of this phone's own on iOS. */
  id: string
  name: string | null
  localName: string | null
  /** Base64; its first two bytes are the maker's company identifier. */
  manufacturerData: string | null
}

/** The phone's one Bluetooth Low Energy central. */
export interface BluetoothManager {
  state(): Promise<AdapterState>
  /** Calls the listener with the current state as soon as it is known, and with every change. Returns the way to stop. */
  onStateChange(listener: (state: AdapterState) => void): () => void
  /** Reports each device that advertises one of the services, once. A new scan ends the one before. */
  startDeviceScan(
    serviceUUIDs: readonly string[],
    listener: (error: Error | null, device: ScannedDevice | null) => void,
  ): void
  stopDeviceScan(): void
}
