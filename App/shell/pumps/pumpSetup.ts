import { GlobalConstants } from '#/shell/constants'
import { checkPermissions } from '#/shell/permissions'

/** The next step for a user who has yet to connect a pump. */
export async function pumpSetupRoute(adapterState: string) {
  const isAllowed = (await checkPermissions()) === GlobalConstants.PERMISSION_GRANTED
  return isAllowed && adapterState === 'PoweredOn' ? 'BleDevicesListScreen' : 'BleSetupScreen'
}
