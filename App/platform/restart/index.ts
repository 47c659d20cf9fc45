import { reloadAppAsync } from 'expo'

import { restartBy } from './beforeRestart'

export { beforeRestart, prepareRestart, restartInTurn } from './beforeRestart'

/**
 * Runs the app's script anew, in the same process: after a change of the layout's direction, and of
 * whatever else the app reads only as it starts. In the browser the page loads again. Once all is
 * saved it never returns, unless it fails: the old script runs on for a moment and must begin nothing.
 */
export function restartApp(): Promise<void> {
  return restartBy(async () => {
    await reloadAppAsync()
    await new Promise<never>(() => {})
  })
}
