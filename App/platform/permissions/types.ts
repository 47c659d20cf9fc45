export type Permission =
  | 'notifications'
  | 'camera'
  | 'photos'
  /** Android */
  | 'fineLocation'
  | 'bluetoothScan'
  | 'bluetoothConnect'
  | 'bluetoothAdvertise'
  | 'exactAlarms'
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

/** The texts of the alert that explains what a refusal costs. */
export interface SettingsOffer {
  title: string
  message: string
  cancel: string
  openSettings: string
}

/** The answers come in the order of the question. */
export interface Permissions {
  /** Android's API level, by which its permissions differ; 0 on iOS. */
  androidVersion(): number
  check(permissions: readonly Permission[]): Promise<PermissionStatus[]>
  /** Asks the user for what is not granted yet, in one dialog where the system has one for them. */
  request(permissions: readonly Permission[]): Promise<PermissionStatus[]>
  /** Opens the app's page in the system settings. */
  openSettings(): Promise<void>
  /**
   * Shows a system alert that only its two buttons close. Resolves when one was pressed; the one for
   * the settings has opened them by then.
   */
  offerSettings(texts: SettingsOffer): Promise<void>
}
