export type Permission =
  | 'notifications'
  | 'camera'
  | 'photos'
  /** Android */
  | 'fineLocation'
  | 'bluetoothScan'
  | 'bluetoothConnect'
  | 'bluetoothAdvertise'
  /** iOS */
  | 'bluetoothPeripheral'

export type PermissionStatus =
  | 'granted'
  /** Granted for some photos. */
  | 'limited'
  /** Notifications arrive without a sound, until the user decides. */
  | 'provisional'
  /** The user has not been asked. */
  | 'undetermined'
  /** Refused, but may be asked for again. */
  | 'denied'
  /** Refused for good in the answer to a request. */
  | 'neverAskAgain'
  /** Only the system settings can grant it. */
  | 'blocked'
  | 'unavailable'

/** The answers come in the order of the question. */
export interface Permissions {
  check(permissions: readonly Permission[]): Promise<PermissionStatus[]>
  /** Asks the user for what is not granted yet, in one dialog where the system has one for them. */
  request(permissions: readonly Permission[]): Promise<PermissionStatus[]>
  /** Opens the app's page in the system settings. */
  openSettings(): Promise<void>
}
