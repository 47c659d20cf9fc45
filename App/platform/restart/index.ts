import { reloadAppAsync } from 'expo'

import { restartBy } from './beforeRestart'

export { beforeRestart, prepareRestart, restartInTurn } from './beforeRestart'

/** Milliseconds. An app that still runs then goes on: the restart has not come. */
const longestWait = 10_000

/**
 * Runs the app's script anew, in the same process: after a change of the layout's direction, and of
 * whatever else the app reads only as it starts. In the browser the page loads again. The old script
 * runs on for a moment and must begin nothing, so this doesn't return unless the restart fails.
 */
export function restartApp(): Promise<void> {
  return restartBy(async () => {
    await reloadAppAsync()
    await new Promise((resolve) => setTimeout(resolve, longestWait))
  })
}
