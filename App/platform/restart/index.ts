import { reloadAppAsync } from 'expo'

/** Starts the app anew, as a change of the layout's direction needs it. In the browser the page loads again. */
export function restartApp(): Promise<void> {
  return reloadAppAsync()
}
