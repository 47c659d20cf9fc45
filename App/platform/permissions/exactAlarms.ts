/** Android grants this permission on a page of its settings, and has no dialog for it. */
import { requireOptionalNativeModule } from 'expo'
import { ActivityAction, startActivityAsync } from 'expo-intent-launcher'

import { type PermissionStatus } from './types'

interface ExactAlarms {
  areAllowed(): Promise<boolean>
  packageName: string
}

/** Missing on iOS, where every notification is on time. */
const native = requireOptionalNativeModule<ExactAlarms>('ExactAlarms')

export async function checkExactAlarms(): Promise<PermissionStatus> {
  return !native || (await native.areAllowed()) ? 'granted' : 'denied'
}

/** Resolves when the user is back from the settings. */
export async function requestExactAlarms(): Promise<PermissionStatus> {
  if (native && !(await native.areAllowed())) {
    await startActivityAsync(ActivityAction.REQUEST_SCHEDULE_EXACT_ALARM, {
      data: `package:${native.packageName}`,
    })
  }
  return checkExactAlarms()
}
