import { reloadAppAsync } from 'expo'

import { prepareRestart } from './beforeRestart'

export { beforeRestart, prepareRestart } from './beforeRestart'

/** Starts the app anew, as a change of the layout's direction needs it. In the browser the page loads again. */
export async function restartApp(): Promise<void> {
  await prepareRestart()
  await reloadAppAsync()
}
