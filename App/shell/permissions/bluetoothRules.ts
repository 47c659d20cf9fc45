/** Which permissions finding and connecting a pump takes, and what their states come to. */
import { type OperatingSystem } from '#/platform/os'
import { type Permission, type PermissionStatus } from '#/platform/permissions'
import { GlobalConstants, type PermissionState } from '#/shell/constants'

const { PERMISSION_GRANTED, PERMISSION_NEVER_ASKED, PERMISSION_DENIED, PERMISSION_BLOCKED } =
  GlobalConstants

export function bluetoothPermissions(os: OperatingSystem, androidVersion: number): Permission[] {
  if (os === 'ios') return ['bluetoothPeripheral']
  // Up to Android 11 a scan counts as a way to learn where the phone is.
  return androidVersion < 31
    ? ['fineLocation']
    : ['bluetoothScan', 'bluetoothConnect', 'bluetoothAdvertise']
}

/** The first permission that is not granted decides. iOS has states that say nothing. */
export function bluetoothState(
  os: OperatingSystem,
  statuses: readonly PermissionStatus[],
): PermissionState | undefined {
  const decisive = statuses.find((status) => status !== 'granted')
  switch (decisive) {
    case undefined:
      return PERMISSION_GRANTED
    case 'undetermined':
    case 'denied':
      return PERMISSION_DENIED
    case 'blocked':
      return PERMISSION_BLOCKED
    case 'neverAskAgain':
      return PERMISSION_NEVER_ASKED
    default:
      return os === 'ios' ? undefined : PERMISSION_BLOCKED
  }
}
