/** Whether the user has to update the app, or may want to. */
import { isIos } from '#/platform/os'
import { remoteSettings } from '#/platform/remoteSettings'
import { getPackageVersion } from '#/shell/utilities'

import { isNewer, normalVersion } from './versions'

export type Update = 'forced' | 'offered'

/** Below the first the app can't go on; below the second there is something new to have. */
const minimums = { forced: 'min_app_version', offered: 'min_app_version_info' } as const

/** Seconds for which the service's answer is good. */
const goodFor = 300

/** An iPhone goes on only with new values; Android also with those of an earlier start. */
async function activate(): Promise<boolean> {
  const isNew = await remoteSettings.fetchAndActivate().catch((error: unknown) => {
    if (isIos) throw error
    return false
  })
  return isNew || !isIos
}

/** Rejects when the maker's minimums can't be asked for. */
export async function findRequiredUpdate(kinds: readonly Update[]): Promise<Update | undefined> {
  const installed = normalVersion(getPackageVersion())
  await remoteSettings.fetch(goodFor)
  if (!installed) return undefined
  await remoteSettings.setDefaults({ [minimums.forced]: installed, [minimums.offered]: installed })
  if (!(await activate())) return undefined
  return kinds.find((kind) => isNewer(remoteSettings.getText(minimums[kind]), installed))
}
