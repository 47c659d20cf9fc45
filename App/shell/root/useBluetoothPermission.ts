import { useEffect } from 'react'

import { GlobalConstants } from '#/shell/constants'
import { checkPermissions, requestPermissions } from '#/shell/permissions'

async function askUnlessBlocked(): Promise<void> {
  if ((await checkPermissions()) === GlobalConstants.PERMISSION_DENIED) await requestPermissions()
}

/** Asks for Bluetooth at start. Screens that need it look again themselves. */
export function useBluetoothPermission(): void {
  useEffect(() => void askUnlessBlocked().catch(() => undefined), [])
}
