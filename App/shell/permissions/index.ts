/** May the app use Bluetooth to reach a pump, and may it post notifications? Every call asks the phone afresh. */
import { isIos, os } from '#/platform/os'
import { type PermissionStatus, permissions } from '#/platform/permissions'
import { type PermissionState } from '#/shell/constants'

import { bluetoothPermissions, bluetoothState } from './bluetoothRules'

export { openPermissionAlert } from './openPermissionAlert'

const needed = () => bluetoothPermissions(os, permissions.androidVersion())

/** Nothing is to be read like a refusal: only "granted" lets a pump be searched. */
export async function checkPermissions(): Promise<PermissionState | undefined> {
  return bluetoothState(os, await permissions.check(needed()))
}

/** Asks the user through the system's dialog. */
export async function requestPermissions(): Promise<PermissionState | undefined> {
  return bluetoothState(os, await permissions.request(needed()))
}

const letsNotify = ([status]: readonly PermissionStatus[]) =>
  status === 'granted' || status === 'provisional'

/** A silent permission will do. The function of the same name in `shell/notifications` wants a full one. */
export async function checkNotificationPermission(): Promise<boolean> {
  return letsNotify(await permissions.check(['notifications']))
}

export async function requestNotificationPermission(): Promise<boolean> {
  return letsNotify(await permissions.request(['notifications']))
}

/** Whether the user is still to be asked. Before Android 13 there is nothing to ask for. */
export async function _checkNotificationPermissionForAndroid(): Promise<boolean> {
  if (isIos || permissions.androidVersion() < 33) return false
  const [status] = await permissions.check(['notifications'])
  return status === 'undetermined' || status === 'denied' || status === 'unavailable'
}

export async function _requestNotificationPermissionForAndroid(): Promise<boolean> {
  try {
    const [status] = await permissions.request(['notifications'])
    return status === 'granted'
  } catch (error) {
    console.warn('The notification permission could not be asked for', error)
    return false
  }
}
