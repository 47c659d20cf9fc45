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

/** Where a value lives on a device. UUIDs may be written in any case, short or long. */
export interface Characteristic {
  service: string
  uuid: string
}

/** A device whose services have been found. Every call rejects once the connection is gone. */
export interface ConnectedDevice {
  id: string
  name: string | null
  read(characteristic: Characteristic): Promise<Uint8Array>
  /** Resolves when the device has acknowledged the value, which is at most 20 bytes long. */
  write(characteristic: Characteristic, value: Uint8Array): Promise<void>
  /**
   * Resolves, with the way to stop, once the device notifies; a value may come before that.
   * The subscription ends with the connection.
   */
  subscribe(
    characteristic: Characteristic,
    listener: (value: Uint8Array) => void,
  ): Promise<() => void>
}

/** The phone's one Bluetooth Low Energy central. */
export interface BluetoothManager {
  state(): Promise<AdapterState>
  /** Calls the listener with the current state as soon as it is known, and with every change. Returns the way to stop. */
  onStateChange(listener: (state: AdapterState) => void): () => void
  /** Asks the user to switch Bluetooth on. Rejects when they refuse, and on iOS, which can't ask. */
  requestEnable(): Promise<void>
  /**
   * Reports each device that advertises one of the services, once unless its advertisement changes.
   * A new scan ends the one before, and may be started as often as the caller likes.
   */
  startDeviceScan(
    serviceUUIDs: readonly string[],
    listener: (error: Error | null, device: ScannedDevice | null) => void,
  ): void
  stopDeviceScan(): void
  /** Connects unless the device is connected already, and finds its services. Gives up after 15 seconds. */
  connect(id: string): Promise<ConnectedDevice>
  isConnected(id: string): Promise<boolean>
  /** Ends the connection, or the attempt to make one. */
  cancelConnection(id: string): Promise<void>
  /** Tells of every connection that has ended, cancelled ones too, also in the background. Returns the way to stop. */
  onDisconnect(listener: (id: string) => void): () => void
}
